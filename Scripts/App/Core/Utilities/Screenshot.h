#pragma once

#include <functional>
#include <memory>
#include <string>

#include "Engine/Drawing/Sprite.h"

/// Writes what the screen shows to a picture file.
namespace Screenshot {

enum class Destination {
  MyPictures,          ///< the device's pictures
  PersistentDataPath,  ///< the player's folder
  CustomPath
};

/// Returns the file's path. The file is written after this frame. `autoNumber` adds the first free
/// number to a name that exists.
std::string Take(const std::string& fileName, Destination destination = Destination::MyPictures,
                 bool autoNumber = false, const std::string& customPath = "");
/// The callback gets the picture that was written, or none on failure.
void TakeAndUse(const std::string& fileName,
                std::function<void(std::shared_ptr<const Sprite>)> onTexture,
                Destination destination = Destination::MyPictures, bool autoNumber = false,
                const std::string& customPath = "");

}  // namespace Screenshot
