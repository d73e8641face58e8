// For the sanitized tests. Graphics drivers leave what they hold to the process's end; were they unloaded
// before it, that would count as leaked.
extern "C" int dlclose(void*) { return 0; }
