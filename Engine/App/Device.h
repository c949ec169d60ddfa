#pragma once

#include <string>
#include <string_view>

#include "Engine/Core/Signal.h"
#include "Engine/Math/Rect.h"

/// Facts about the machine, which the game takes for an Android phone. Tests can set them.
namespace Device {

enum class Turn { Upright, OnItsSide };

Vector2 ScreenSize();  ///< in pixels
float Density();       ///< dots per inch
Rect SafeArea();       ///< in pixels from the lower left: what no notch or bar covers
Turn GetTurn();
std::string Language();  ///< "en", "pt-BR"
std::string Id();        ///< the same at every start, made at the first one
std::string Model();
std::string System();          ///< "Android 14"
std::string Country();         ///< "BR"
std::string PicturesFolder();  ///< where the player looks for saved pictures
/// Opens a web, mail, message or store address. False if it cannot be opened.
bool OpenLink(const std::string& url);
/// Does what a phone's home key does. On a desktop, closes the window.
void SendToBackground();

/// Raised when the screen's size, safe area or orientation changes.
Signal<>& ScreenChanged();

// For tests, and for the keys F2 (turns the screen) and F3 (shows a notch). After `NoteLinks`,
// links are only noted.
void TurnScreen();
bool HasNotch();
void SetNotch(bool on);
void SetSafeMargins(const Insets& pixels);
void SetLanguage(std::string_view code);
void NoteLinks(std::string* lastLink);

}  // namespace Device
