#pragma once

#include <string>
#include <unordered_map>

#include "Engine/Text/PlacedText.h"

/// Shapes each text once for as long as it is in use. Setting it again, in any size or box, only
/// places its characters.
class CachedTypesetter : public Typesetter {
 public:
  std::shared_ptr<const TextLayout> Set(std::string_view text, const TextStyle& style,
                                        const TextBox& box) final;

 protected:
  virtual ShapedText Shape(MarkedText source, const std::string& font) = 0;
  /// Whether the language is written from the right.
  virtual bool IsLeftward() const { return false; }
  void Forget();

 private:
  using Shapes = std::unordered_map<std::string, std::shared_ptr<const ShapedText>>;

  std::shared_ptr<const ShapedText> Find(std::string_view text, const std::string& font, bool tags);

  // When `_recent` is full, it replaces `_old`. This drops shapes that were not used since.
  Shapes _recent, _old;
  std::size_t _recentLength = 0;
  std::string _key;
};
