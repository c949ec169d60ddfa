#include "Engine/Text/CachedTypesetter.h"

namespace {

bool StartsLetter(char byte) { return (static_cast<unsigned char>(byte) & 0xC0) != 0x80; }

class SilentTypesetter : public CachedTypesetter {
 public:
  void Draw(const TextLayout&, const TextPlace&, DrawList&) override {}
  void SetLanguage(std::string_view) override {}
  void SetMaterial(std::string_view, const Color&, const Color&) override {}

 private:
  ShapedText Shape(MarkedText source, const std::string&) override {
    ShapedText shaped;
    shaped.source = std::move(source);
    char last = 0;
    std::uint32_t stretch = 0;
    for (std::uint32_t i = 0; i < shaped.source.text.size(); ++i) {
      char byte = shaped.source.text[i];
      if (!StartsLetter(byte)) continue;
      while (shaped.source.stretches[stretch].end <= i) ++stretch;
      ShapedText::Character character;
      character.byte = i;
      character.stretch = stretch;
      const TextMark& mark = shaped.source.stretches[stretch].mark;
      if (byte != '\n') character.width = mark.sprite.empty() ? mark.size / 2 : mark.size;
      character.isSpace = byte == ' ' || byte == '\n';
      character.startsWord = last == ' ' && !character.isSpace;
      character.startsParagraph = last == '\n';
      shaped.characters.push_back(character);
      last = byte;
    }
    shaped.Finish();
    return shaped;
  }
};

}  // namespace

std::unique_ptr<Typesetter> MakeSilentTypesetter() { return std::make_unique<SilentTypesetter>(); }
