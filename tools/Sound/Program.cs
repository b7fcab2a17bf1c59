using System.Collections.Concurrent;
using VexoGame.Sound;

if (args is not [var folder, .. { Length: <= 1 } only])
{
    Console.Error.WriteLine("Name the folder that the sounds go to, and perhaps a part of the ids that you want.");
    return 2;
}
Directory.CreateDirectory(folder);
var wanted = Catalogue
    .All.Where(recipe => recipe.Id.Contains(only.FirstOrDefault("")))
    .OrderByDescending(recipe => recipe.IsMusic); // takes longest
var lines = new ConcurrentBag<string>();
Parallel.ForEach(Partitioner.Create(wanted, EnumerablePartitionerOptions.NoBuffering), recipe =>
{
    var clip = recipe.Render();
    recipe.Write(clip, folder);
    lines.Add(Report.Describe(recipe, clip));
});
foreach (string line in lines.Order())
    Console.WriteLine(line);
return 0;
