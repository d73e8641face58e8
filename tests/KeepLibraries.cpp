// For the sanitized tests. Graphics drivers only free their memory when the process ends; if they were
// unloaded before that, it would count as leaked.
extern "C" int dlclose(void*) { return 0; }
