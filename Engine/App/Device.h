#pragma once

#include <string>
#include <string_view>

#include "Engine/Core/Signal.h"
#include "Engine/Math/Rect.h"

/// Facts of the machine on which the game runs; it takes this machine for an Android phone. Tests
/// can set them.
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
std::string PicturesFolder();  ///< where the player finds pictures again
/// Hands a web, mail, message or store address to the system; false when it cannot be opened.
bool OpenLink(const std::string& url);
/// What the home key does on a phone; a desktop's window answers it as its close button.
void SendToBackground();

/// The screen has another size, safe area or turn.
Signal<>& ScreenChanged();

// For tests and for the desk's keys: a window on its side, a notch, another language, a link that
// is only noted.
void TurnScreen();
bool HasNotch();
void SetNotch(bool on);
void SetSafeMargins(const Insets& pixels);
void SetLanguage(std::string_view code);
void NoteLinks(std::string* lastLink);

}  // namespace Device
