namespace Tovrin;
