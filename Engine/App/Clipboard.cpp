/*
 * Passes text to and from the desktop through SDL, or keeps it in a string of its own while SDL's
 * video is not running.
 */
#include "Engine/App/Clipboard.h"

#include <memory>

#include <SDL.h>

#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"

namespace {

std::string ownClipboard;
const Reset resetClipboard([] { ownClipboard.clear(); });

}  // namespace

void Clipboard::Set(const std::string& text) {
  if (!SDL_WasInit(SDL_INIT_VIDEO))
    ownClipboard = text;
  else if (SDL_SetClipboardText(text.c_str()) != 0)
    Log::Warning(std::string("The clipboard takes nothing: ") + SDL_GetError());
}

std::string Clipboard::Get() {
  if (!SDL_WasInit(SDL_INIT_VIDEO)) return ownClipboard;
  // SDL returns a copy that the caller must release with SDL_free.
  std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
  return text ? text.get() : "";
}
