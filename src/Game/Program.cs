namespace Orvo;

static class Program
{
    static int Main() => 0;
}
