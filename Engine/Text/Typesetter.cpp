#include "Engine/Text/Typesetter.h"

#include "Engine/Text/CachedTypesetter.h"
#include "Engine/Text/GlyphAtlas.h"
#include "Engine/Text/Shaper.h"
#include "Engine/Text/TextPainter.h"

namespace {

class DrawingTypesetter : public CachedTypesetter {
 public:
  DrawingTypesetter(DrawDevice& device, const std::string& fontFolder)
      : _fonts(fontFolder), _atlas(device, _fonts), _shaper(std::in_place, _fonts, _atlas) {}

  bool HasFonts() const { return !_fonts.AreEmpty(); }

  void Draw(const TextLayout& layout, const TextPlace& place, DrawList& into) override {
    PaintText(static_cast<const PlacedText&>(layout), place, _atlas.Sheets(), _materials, into);
  }

  void SetLanguage(std::string_view language) override {
    _language = language;
    _shaper->SetLanguage(language);
    Forget();
  }

  void SetMaterial(std::string_view name, const Color& upper, const Color& lower) override {
    _materials[std::string(name)] = {upper, lower};
  }

  bool AddFallback(const std::string& folder, const std::string& name, const Value& entry) {
    if (!_fonts.AddFallback(folder, name, entry)) return false;
    _shaper.emplace(_fonts, _atlas).SetLanguage(_language);
    Forget();
    return true;
  }

 private:
  ShapedText Shape(MarkedText source, const std::string& font) override {
    return _shaper->Shape(std::move(source), font);
  }
  bool IsLeftward() const override { return _shaper->IsLeftward(); }

  Fonts _fonts;
  GlyphAtlas _atlas;
  std::optional<Shaper> _shaper;  // replaced when a face is added
  std::string _language = "en";
  TextMaterials _materials;
};

}  // namespace

std::unique_ptr<Typesetter> MakeTypesetter(DrawDevice& device, const std::string& fontFolder) {
  auto typesetter = std::make_unique<DrawingTypesetter>(device, fontFolder);
  if (!typesetter->HasFonts()) return MakeSilentTypesetter();
  return typesetter;
}

bool AddFallbackFace(Typesetter& typesetter, const std::string& folder, const std::string& name,
                     const Value& entry) {
  auto* drawing = dynamic_cast<DrawingTypesetter*>(&typesetter);
  return !drawing || drawing->AddFallback(folder, name, entry);
}
