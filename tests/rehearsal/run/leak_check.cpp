// What the address sanitizer's leak check must know, in the rehearsal and in the tests.

#ifdef __SANITIZE_ADDRESS__

/// The graphics driver stays loaded when its window closes: else all that only its globals point to counts as lost.
extern "C" int dlclose(void*) noexcept {
  return 0;
}

/// Fontconfig holds the patterns of its configuration by offsets, which the check can't follow.
extern "C" const char* __lsan_default_suppressions() {
  return "leak:libfontconfig\n";
}

#endif
