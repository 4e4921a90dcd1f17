namespace Tovrin.Engine.Tests;
