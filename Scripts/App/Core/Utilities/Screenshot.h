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

/// The file's place. The picture is there when this frame is over. With `autoNumber` a file that
/// exists is kept, and the new one gets the first number that is free.
std::string Take(const std::string& fileName, Destination destination = Destination::MyPictures,
                 bool autoNumber = false, const std::string& customPath = "");
/// Also hands over the picture, as it was written; none when that has failed.
void TakeAndUse(const std::string& fileName,
                std::function<void(std::shared_ptr<const Sprite>)> onTexture,
                Destination destination = Destination::MyPictures, bool autoNumber = false,
                const std::string& customPath = "");

}  // namespace Screenshot
