#pragma once

#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Data/Fields.h"
#include "Engine/Math/Color.h"
#include "Engine/Scene/SceneObject.h"

class Particles;
class SpriteRenderer;
struct Sprite;

/// One end of a pair of portals; colour and shape tell which two belong together.
class Portal : public Component {
  FIELDS(Component, _portalParticles, _icon, _spritesToColor, _colors, _shapes)

 public:
  /// The first piece opens the portal; the next ones pass at once.
  bool IsOpened() const { return _isOpened; }
  void Open() { _isOpened = true; }
  void Close() { _isOpened = false; }
  void Emit();
  void SetColor(int groupIdx);
  void SetShape(int portalIdx);

 protected:
  void OnActivated() override { Close(); }

 private:
  Ref<Particles> _portalParticles;
  Ref<SpriteRenderer> _icon;
  std::vector<Ref<SpriteRenderer>> _spritesToColor;
  std::vector<Color> _colors;
  std::vector<Asset<Sprite>> _shapes;
  bool _isOpened = false;
};
