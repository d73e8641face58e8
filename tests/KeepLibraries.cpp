// For sanitized builds: keeps graphics drivers loaded until the process ends. If a driver were unloaded
// earlier, the memory that it still holds would be reported as leaked.
extern "C" int dlclose(void*) { return 0; }
