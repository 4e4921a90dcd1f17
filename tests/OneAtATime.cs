// The game's managers are static: tests share them, so they take turns. ./test runs the projects side by side instead.
[assembly: CollectionBehavior(CollectionBehavior.CollectionPerAssembly)]
