namespace GaleHarbour;

/// <summary>The stages of the client, one object each, used again whenever the stage is entered.</summary>
public static class StagePool
{
    static readonly PerWorld<Dictionary<Type, CoState>> _pool = new(() => []);

    public static void InitializeStagePool()
    {
        foreach (var form in UIFormManager.Instance.GetOpenList())
            if (Ok(form)) form.Hide();

        if (_pool.Value.Count > 0) return;
        CoState[] stages =
        [
            new StartStage(), new TerritoryStage(), new FieldStage(), new FieldMapStage(),
            new ReplayBattleStage(), new StoryStage(), new IntroStage(), new WorldMapStage(),
        ];
        foreach (var stage in stages) _pool.Value.Add(stage.GetType(), stage);
    }

    public static CoState? GetStage(Type stage) => _pool.Value.GetValueOrDefault(stage);
}
