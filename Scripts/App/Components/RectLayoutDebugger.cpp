#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/App/Core/DebugLog.h"

/// Logs the layout of its object and all below it.
class RectLayoutDebugger : public Component {
  FIELDS(Component)
  METHODS(DumpRectLayoutData)

 public:
  void DumpRectLayoutData() {
    auto rectangles = Object()->GetAllBelow<Rectangle>(true);
    if (rectangles.empty()) DebugLog::LogWarning("There is no rectangle on or below this object");
    for (const Ref<Rectangle>& rectangle : rectangles) {
      const SceneObject& object = *rectangle->Object();
      Vector2 size = rectangle->SizeDelta();
      DebugLog::LogWarning("\n" + std::string(44, '='));
      DebugLog::LogWarning(Format("Name: {0}", object.Name()));
      DebugLog::LogWarning(Format("Local Pos: {0}", InBrackets(object.LocalPosition())));
      DebugLog::LogWarning(Format("World Pos: {0}", InBrackets(object.Position())));
      DebugLog::LogWarning(Format("Size Delta: ({0:0.00}, {1:0.00})", size.x, size.y));
    }
  }

 private:
  static std::string InBrackets(const Vector3& point) {
    return Format("({0:0.00}, {1:0.00}, {2:0.00})", point.x, point.y, point.z);
  }
};
REGISTER(RectLayoutDebugger)
