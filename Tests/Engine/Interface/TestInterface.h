#pragma once

#include <regex>
#include <string>

#include <gtest/gtest.h>

#include "Engine/Content/Template.h"
#include "Engine/Data/Json.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Interface/Canvas.h"

/// A canvas before a camera, one unit per pixel on a screen of 1080 x 1920.
inline Ref<Canvas> MakeCanvas() {
  auto camera = SceneObject::Make("Camera")->Add<Camera>();
  auto canvas = SceneObject::Make("Canvas")->Add<Canvas>();
  canvas->SetCamera(camera);
  return canvas;
}

/// Makes an element of a template's notation. Names need no quotes, and values may have single
/// ones.
inline Ref<SceneObject> MakeElement(std::string notation, const Ref<SceneObject>& parent) {
  std::replace(notation.begin(), notation.end(), '\'', '"');
  notation = std::regex_replace(notation, std::regex(R"(([{,]\s*)([A-Za-z]\w*)\s*:)"), "$1\"$2\":");
  JsonError error;
  Value value = ParseJson(notation, &error);
  EXPECT_EQ(error.text, "") << notation;
  return Templates::Make(Templates::Read(value, "Element"), parent);
}
