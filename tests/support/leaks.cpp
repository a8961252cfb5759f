// Part of every program in a sanitizer build. What the graphics driver keeps until the end counts as lost
// once the driver is unloaded, so it stays.
extern "C" int dlclose(void*) { return 0; }

// What fontconfig keeps for a thread that paints texts counts as lost once the thread has ended.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig"; }
