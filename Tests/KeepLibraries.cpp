/// Keeps libraries loaded until the process ends, because the leak checker needs a driver's name to
/// ignore what the driver keeps.
extern "C" int dlclose(void*) { return 0; }
