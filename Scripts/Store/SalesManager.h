#pragma once

/// The timed sales. The economy owns it.
class SalesManager {
 public:
  void Init() {}
};
