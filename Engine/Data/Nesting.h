#pragma once

/// So deep may lists and maps nest in what is read or stored; a hostile text could exhaust the
/// stack.
constexpr int DeepestNesting = 200;
