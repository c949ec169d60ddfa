#pragma once

// FOR_EACH(macro, a, b, c) -> macro(a) macro(b) macro(c), for up to some thousand entries.
#define EXPAND_1(...) __VA_ARGS__
#define EXPAND_2(...) EXPAND_1(EXPAND_1(EXPAND_1(EXPAND_1(__VA_ARGS__))))
#define EXPAND_3(...) EXPAND_2(EXPAND_2(EXPAND_2(EXPAND_2(__VA_ARGS__))))
#define EXPAND_4(...) EXPAND_3(EXPAND_3(EXPAND_3(EXPAND_3(__VA_ARGS__))))
#define EXPAND_5(...) EXPAND_4(EXPAND_4(EXPAND_4(EXPAND_4(__VA_ARGS__))))
#define EXPAND(...) EXPAND_5(EXPAND_5(EXPAND_5(EXPAND_5(__VA_ARGS__))))
#define NO_ARGUMENTS ()
#define FOR_EACH(macro, ...) __VA_OPT__(EXPAND(FOR_EACH_STEP(macro, __VA_ARGS__)))
#define FOR_EACH_STEP(macro, first, ...) \
  macro(first) __VA_OPT__(FOR_EACH_AGAIN NO_ARGUMENTS(macro, __VA_ARGS__))
#define FOR_EACH_AGAIN() FOR_EACH_STEP

#define JOIN_NOW(a, b) a##b
#define JOIN(a, b) JOIN_NOW(a, b)
