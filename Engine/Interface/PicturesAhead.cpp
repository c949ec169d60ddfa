#include "Engine/Interface/PicturesAhead.h"

#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Drawing/Painter.h"
#include "Engine/Drawing/PictureLoading.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"

bool ArePicturesThere(const SceneObject& object) {
  if (!DrawDevice::Current() || DrawDevice::Current()->IsSilent()) return true;
  DrawList unseen;
  Painter painter(unseen, Affine());
  for (const Ref<Graphic>& graphic : object.GetAllBelow<Graphic>()) graphic->Draw(painter);
  for (const Ref<Renderer>& renderer : object.GetAllBelow<Renderer>()) {
    if (!renderer->DrawsBelow()) renderer->Draw(painter);
  }
  return ArePicturesThere(unseen);
}

Task<> PicturesArrive(Ref<SceneObject> object) {
  const double end = Clock::Unscaled() + LongestWaitForPictures;
  co_await Until(
      [object, end] { return !object || ArePicturesThere(*object) || Clock::Unscaled() >= end; });
}
