// All rules are linked into this program, without any screen: it is there when they need none.
int main() { return 0; }
