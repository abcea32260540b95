namespace Orvo.Home;

/// <summary>Lets parts outside of the home screen read their own keys of its reply.</summary>
public abstract class AbstractHomeDeserializeObject : Component
{
    public virtual void deserialize(Json dictionary)
    {
    }
}
