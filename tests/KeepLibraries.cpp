// For the sanitized tests: keeps graphics drivers loaded until the process ends. They only free their memory
// then; if they were unloaded earlier, it would count as leaked.
extern "C" int dlclose(void*) { return 0; }
