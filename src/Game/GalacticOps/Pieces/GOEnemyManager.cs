namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>The living enemies. They are known by their numbers, since two of them may cross on one cell.</summary>
sealed class GOEnemyManager : MapBase<GOManager>
{
    public Template enemy = null!;

    readonly List<GOEnemy> _enemies = [];

    public IReadOnlyList<GOEnemy> Enemies => _enemies;

    /// <summary>Finds an enemy by its number. One without a number can't be named by any script.</summary>
    public GOEnemy? GetCard(int index) => index > 0 ? _enemies.Find(card => card.Index == index) : null;

    public GOEnemy? At(Point cell)
    {
        foreach (var card in _enemies)
        {
            if (card.point == cell)
                return card;
        }

        return null;
    }

    public void Create(MapValues values)
    {
        foreach (var cell in mapManager.Map.Pieces.Select(static piece => piece.Point))
        {
            if (values.Int($"map_enemy{cell}") is { } index && GetCard(index) == null)
                Add(cell, values == Page ? EnemyRecord.Parse(values, index, cell) : EnemyRecord.ParseAppear(values, index));
        }
    }

    /// <returns>The enemy that the reply has already listed on the cell, or a new one; null if the cell or the number is taken.</returns>
    public GOEnemy? Appear(MapValues reply, int index, Point cell)
    {
        if (GetCard(index) is { } known)
            return known.point == cell ? known : null;
        return Add(cell, EnemyRecord.ParseAppear(reply, index));
    }

    public void Remove(GOEnemy card)
    {
        _enemies.Remove(card);
        mapManager.Restack(card.point);
    }

    public void UpdateCommunicate(MapValues reply)
    {
        foreach (var card in _enemies.FindAll(static card => card.Index > 0))
            card.UpdateCommunicate(reply);
    }

    public void PlayerTurnStart() => _enemies.ForEach(static card => card.PlayerTurnStart());

    GOEnemy? Add(Point cell, EnemyRecord record)
    {
        if (mapManager.Map.GetMapPiece(cell) == null || At(cell) != null)
            return null;
        var card = enemy.Copy(mapManager.Map.Objects).Get<GOEnemy>()!;
        card.Initialize(mapManager, cell, record);
        _enemies.Add(card);
        mapManager.Restack(cell);
        if (record.Life > 0)
            return card;
        StartRoutine(card.Fall("Death"));
        return null;
    }
}
