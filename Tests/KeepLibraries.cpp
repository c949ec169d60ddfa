/// Libraries stay loaded until the process ends: the leak checker knows what a driver keeps by the
/// driver's name, and has no names for code that is gone.
extern "C" int dlclose(void*) { return 0; }
