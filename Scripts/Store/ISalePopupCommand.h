#pragma once

/// Marks the commands that open the popup of a sale.
class ISalePopupCommand {
 public:
  virtual ~ISalePopupCommand() = default;
};
