namespace TableDataConfig;

/// <summary>The faces of each category.</summary>
public sealed class pattern_id : Table<int, FaceTypesClass>;

/// <summary>Faces that are easily taken for each other and come together, joined by "_".</summary>
public sealed class similar_config : Table<int, FaceTypesClass>;

public sealed class FaceTypesClass
{
    public int types;
    public string[]? icons;
}
