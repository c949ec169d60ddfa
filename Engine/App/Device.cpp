#include "Engine/App/Device.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <fstream>
#include <thread>

#include <glib.h>
#include <spawn.h>
#include <sys/wait.h>

#include "Engine/App/Engine.h"
#include "Engine/App/Links.h"
#include "Engine/Core/Entropy.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"
#include "Engine/Storage/Settings.h"
#include "Engine/Tasks/Scheduler.h"

namespace {

struct State {
  Signal<> screenChanged;
  bool notch = false;
  Insets margins;
  std::string language;  // empty: the system's
  std::string* lastLink = nullptr;
  std::function<bool(const std::string&)> linkOpener;
};
State state;
const Reset resetDevice([] { state = State(); });

constexpr const char* IdKey = "Device.Id";

/// "pt-BR" from the system's "pt_BR.UTF-8".
std::string SystemLanguage() {
  for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
    const char* value = std::getenv(name);
    if (!value || !*value) continue;
    std::string code(value);
    code.resize(std::min(code.find_first_of(".@"), code.size()));
    std::ranges::replace(code, '_', '-');
    return code == "C" || code == "POSIX" ? "en" : code;
  }
  return "en";
}

bool IsKnownAddress(std::string_view url) {
  static constexpr std::array schemes{"http://", "https://", "mailto:", "sms:", "market://"};
  auto isPlain = [](unsigned char letter) { return letter > ' ' && letter != 0x7f; };
  return std::ranges::all_of(url, isPlain) && std::ranges::any_of(schemes, [&](auto* scheme) {
           std::string_view start(scheme);
           return url.size() > start.size() &&
                  std::ranges::equal(url.substr(0, start.size()), start, {},
                                     [](unsigned char letter) { return std::tolower(letter); });
         });
}

void TellScreenChanged() {
  Scheduler::Step("Device.ScreenChanged", [] { state.screenChanged(); });
}

Insets SafeMargins() {
  if (!state.notch) return state.margins;
  Vector2 screen = Device::ScreenSize();
  float notch = std::max(screen.x, screen.y) * 0.05f, bar = std::min(screen.x, screen.y) * 0.03f;
  if (Device::GetTurn() == Device::Turn::Upright) return {.bottom = bar, .top = notch};
  return {.left = notch, .bottom = bar, .right = notch};
}

}  // namespace

namespace Device {

Vector2 ScreenSize() {
  return Engine::Running() ? Engine::Running()->GetWindow().Size() : Vector2{1080, 1920};
}

float Density() { return Engine::Running() ? Engine::Running()->GetWindow().Density() : 420; }

Rect SafeArea() {
  Insets margins = SafeMargins();
  Vector2 screen = ScreenSize();
  return Rect::Between({margins.left, margins.bottom},
                       {screen.x - margins.right, screen.y - margins.top});
}

Turn GetTurn() {
  Vector2 screen = ScreenSize();
  return screen.x > screen.y ? Turn::OnItsSide : Turn::Upright;
}

std::string Language() { return state.language.empty() ? SystemLanguage() : state.language; }

std::string Country() {
  for (const std::string& code : {state.language, SystemLanguage()}) {
    std::size_t dash = code.rfind('-');
    if (dash != std::string::npos && code.size() == dash + 3) return code.substr(dash + 1);
  }
  return "US";
}

std::string Id() {
  if (std::string known = Settings::GetText(IdKey); !known.empty()) return known;
  std::string id = Entropy::Text(32, "0123456789abcdef");
  Settings::Set(IdKey, id);
  Settings::Save();
  return id;
}

std::string Model() {
  std::string model;
  std::ifstream file("/sys/class/dmi/id/product_name");
  std::getline(file, model);
  return model.empty() ? "Linux" : model;
}

std::string System() { return "Android 14"; }

std::string PicturesFolder() {
  if (const char* pictures = std::getenv("XDG_PICTURES_DIR"); pictures && *pictures == '/')
    return pictures;
  if (const char* pictures = g_get_user_special_dir(G_USER_DIRECTORY_PICTURES)) return pictures;
  const char* home = std::getenv("HOME");
  return std::string(home ? home : "") + "/Pictures";
}

bool OpenLink(const std::string& url) {
  if (!IsKnownAddress(url)) {
    Log::Warning("Not an address that is opened: " + url);
    return false;
  }
  if (state.lastLink) *state.lastLink = url;
  if ((state.linkOpener && state.linkOpener(url)) || state.lastLink) return true;
  std::string program = "xdg-open", address = url;
  char* arguments[] = {program.data(), address.data(), nullptr};
  pid_t process = 0;
  if (posix_spawnp(&process, program.c_str(), nullptr, nullptr, arguments, environ) != 0) {
    Log::Warning("There is no xdg-open to open " + url);
    return false;
  }
  std::thread([process] { waitpid(process, nullptr, 0); }).detach();  // or it stays as a zombie
  return true;
}

void SetLinkOpener(std::function<bool(const std::string&)> opener) {
  state.linkOpener = std::move(opener);
}

void SendToBackground() {
  if (Engine::Running()) Engine::Running()->GetWindow().SendToBackground();
}

Signal<>& ScreenChanged() { return state.screenChanged; }

void TurnScreen() {
  if (!Engine::Running()) return;
  Vector2 screen = ScreenSize();
  Engine::Running()->GetWindow().Resize(static_cast<int>(screen.y), static_cast<int>(screen.x));
}

bool HasNotch() { return state.notch; }

void SetNotch(bool on) {
  state.notch = on;
  TellScreenChanged();
}

void SetSafeMargins(const Insets& pixels) {
  state.notch = false;
  state.margins = pixels;
  TellScreenChanged();
}

void SetLanguage(std::string_view code) { state.language = code; }
void NoteLinks(std::string* lastLink) { state.lastLink = lastLink; }

}  // namespace Device
