namespace GameScripts.App;

/// <summary>How the device reaches the network. Reports carry the name.</summary>
public enum NetworkReachability { NotReachable, ReachableViaCarrierDataNetwork, ReachableViaLocalAreaNetwork }
