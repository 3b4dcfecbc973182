/*
 * Holds running tasks and moves them on when the frame loop calls Run. Start runs the first
 * stretch at once and lists the task only if it still runs after that. A stopped task stays listed
 * until the next Run drops it, so indexes hold.
 */
using System.Collections;

namespace GaleHarbour.Engine;

/// <summary>All running tasks of a world.</summary>
sealed class TaskRunner
{
    readonly List<TaskRef> _tasks = [];

    public TaskRef Start(Component owner, IEnumerator body)
    {
        var task = new TaskRef(owner, body);
        if (!owner.Alive || !owner.Node.OnInScene)
        {
            Log.Error($"{task.Name} cannot start: {owner.Node} is switched off");
            task.Stop();
            return task;
        }
        task.Go();
        if (task.Running) _tasks.Add(task);
        return task;
    }

    public void StopAll(Component owner)
    {
        for (var i = 0; i < _tasks.Count; i++)
            if (_tasks[i].Owner == owner) _tasks[i].Stop();
    }

    /// <summary>Runs the tasks that wait for this moment of the frame: null is the ordinary one.</summary>
    public void Run(Wait.Kind? moment)
    {
        var count = _tasks.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var task = _tasks[i];
            // Waits for seconds or a hold count as ordinary; Go itself checks whether they are
            // over.
            var special = task.Pause is Wait.Kind.EndOfFrame or Wait.Kind.NextStep ? task.Pause : null;
            if (task.Running && special == moment) task.Go();
            if (task.Running) _tasks[kept++] = task;
        }
        // Newcomers sit behind count: with 3 tasks, one ended and one newcomer, RemoveRange(2, 1)
        // moves the newcomer to index 2.
        if (kept < count) _tasks.RemoveRange(kept, count - kept);
    }
}
