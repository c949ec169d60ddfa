#include "Tools/look/Visit.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>

#include "Backend/LocalBackend.h"
#include "Backend/Phone/LocalAdvertisements.h"
#include "Engine/App/Device.h"
#include "Engine/App/SilentWindow.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Core/Chance.h"
#include "Engine/Core/Entropy.h"
#include "Engine/Data/Json.h"
#include "Engine/Scene/Scenes.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Worker.h"
#include "Engine/Text/CurrentTypesetter.h"
#include "Engine/Time/Clock.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Tools/look/CalendarCut.h"
#include "Tools/look/Speed/PacedWindow.h"
#include "Tools/look/TestNumbers.h"

namespace {

constexpr double SecondsOfPatience = 30;
constexpr std::int64_t UsualDate = 1'700'000'000'000;

/// Has the density of the offscreen window, so that a drag does the same in both.
class BlindWindow : public SilentWindow {
 public:
  using SilentWindow::SilentWindow;
  float Density() const override { return 96; }
};

void CopyFolder(const std::string& from, const std::string& to) {
  Files::Flush();
  std::filesystem::remove_all(to);
  std::filesystem::create_directories(to);
  std::filesystem::copy(from, to, std::filesystem::copy_options::recursive);
}

}  // namespace

std::vector<std::string> Visit::Play(const Script& script) {
  Visit visit(script.setting);
  try {
    visit.PlaySteps(script.steps);
  } catch (const std::exception& error) {
    visit.NoteFaultsOfLog();
    visit.NoteFault(error.what());
    if (visit._engine) visit._album.Add("failed", Album::Picture());
  }
  if (script.setting.keepsPlayer) visit.LeaveBehind();
  return visit._faults;
}

/// Keeps files for people, and for the tour, which names popups that no script shows.
void Visit::LeaveBehind() const {
  CopyFolder(Files::Folder(), _setting.folder + "/player");
  std::string names;
  for (const std::string& popup : popups) names += popup + "\n";
  Files::Write(_setting.folder + "/popups.txt", names);
  Files::Write(_setting.folder + "/heard.txt", _ear.Notes());
}

Visit::Visit(const Setting& setting)
    : _setting(setting), _formerFolder(Files::Folder()), _album(setting.folder) {
  if (_setting.launch.playerFolder.empty())
    _setting.launch.playerFolder = _scratch.Path() + "/Player";
  _otherDevice = _scratch.Path() + "/OtherDevice";
  _setting.launch.EnterFolder();
  std::filesystem::create_directories(Files::Folder());
  setenv("XDG_PICTURES_DIR", (Files::Folder() + "/Pictures").c_str(), true);
}

Visit::~Visit() {
  End();
  Files::UseFolder(_formerFolder);
}

void Visit::PlaySteps(const std::vector<Script::Step>& steps) {
  Start(_setting.launch.at.value_or(UsualDate));
  for (const Script::Step& step : steps) {
    NoteFaultsOfLog();
    _place = step.place;
    _ear.Note("== " + step.place);
    step.word->play(*this, step.arguments);
  }
  if (_album.IsEmpty()) {
    _finger->Wait(Frame);
    _album.Add(_setting.exhibit.empty() ? "Game" : _setting.exhibit, Album::Picture());
  }
  NoteFaultsOfLog();
  _place = "at the end";
  _ear.Note("== the end");
  End();
  NoteFaultsOfLog();
  for (const std::string& fault : _watch.Disappointments()) NoteFault(fault);
}

void Visit::OpenDevices() {
  int width = static_cast<int>(_setting.screen.x), height = static_cast<int>(_setting.screen.y);
  Engine::Devices devices;
  if (_setting.isBlind)
    devices.window = std::make_unique<BlindWindow>(width, height);
  else
    devices.window = OpenWindow({.width = width, .height = height, .offscreen = true});
  if (_setting.isPaced) {
    devices.window = std::make_unique<PacedWindow>(std::move(devices.window), Frame);
    devices.sound = OpenSoundDevice();
    devices.web = MakeWebDevice();
  }
  devices.sound = _ear.Before(devices.sound ? std::move(devices.sound) : MakeSilentSoundDevice());
  _engine.emplace(std::move(devices));
  _finger.emplace(*_engine);
  _engine->DrawEach(_setting.isPaced ? 1 : 0);
  UseRealTypesetter();
  Workers::SetInline(!_setting.isPaced);
  Device::SetLanguage("en-US");
  Device::SetNotch(_setting.hasNotch);
  Device::NoteLinks(&_lastLink);
  Log::Listen([this](const Log::Entry& entry) { _watch.Hear(entry); });
  _ear.Open();
}

void Visit::Start(std::int64_t utc) {
  Launch& launch = _setting.launch;
  OpenDevices();
  if (_setting.isCounted) CountWithNumbersOfTests();
  if (!_setting.isTaught)
    ContentFiles::Add("no tutorials", {{"GameData/ftue.json", R"({ "Ftues": {} })"}});
  if (_setting.isCalm) LeaveOfCalendar(_setting.onlyEvents);
  Clock::UseTurnedTime(utc);
  Chance::Seed(1);
  Entropy::UseSeed(static_cast<std::uint32_t>(utc));  // ids must differ after each start
  if (!_setting.exhibit.empty()) return ShowExhibit();
  LocalAdvertisements::Instance().SetEmpty(true);  // they would come between any two words
  launch.Begin();
  if (_setting.isCalm) {
    for (const char* offer : {"starterBundlev2", "lapsed_payer"})
      LocalBackend::Instance().RemoteConfig().Set(offer, "{}");
    if (_setting.onlyEvents != DailyPresents)
      LocalBackend::Instance().RemoteConfig().Set("welcomeBack", "");
  }
  if (launch.shortcut.IsWanted()) BoardFinger(*_finger).AwaitFirstMove();
}

/// Shows a scene, or a template before a plain background.
void Visit::ShowExhibit() {
  const std::string& name = _setting.exhibit;
  bool isScene = Assets::Has<SceneFile>(name);
  if (!isScene && !Assets::Has<Template>(name))
    throw std::runtime_error("There is no scene or template " + name);
  Scenes::Load(isScene ? name : "Stage");
  _engine->RunFrame(0);
  if (isScene) return;
  bool isElement = Assets::Get<Template>(name)->Root().IsElement();
  Templates::Make(name, isElement ? World::FindByName("Canvas") : nullptr);
}

void Visit::End() {
  _finger.reset();
  _engine.reset();
}

void Visit::StartAgain(Ending ending, double secondsLater) {
  std::int64_t utc = Clock::Utc() + std::llround(secondsLater * 1000);
  _setting.screen = Device::ScreenSize();
  _setting.hasNotch = Device::HasNotch();
  // What a game writes as it closes, a killed one does not.
  if (ending == Ending::Killed) CopyFolder(Files::Folder(), _scratch.Path() + "/Killed");
  End();
  if (ending == Ending::Killed) CopyFolder(_scratch.Path() + "/Killed", Files::Folder());
  _setting.launch.shortcut = {};
  _setting.launch.at.reset();
  Start(utc);
}

void Visit::StartElsewhere() {
  const std::string folder = _scratch.Path() + "/OtherBackend";
  std::filesystem::remove_all(folder);
  std::filesystem::create_directories(folder);
  std::string own = std::exchange(_setting.launch.backendFile, folder + "/Backend.sqlite");
  StartAgain(Ending::Closed);
  _setting.launch.backendFile = std::move(own);
}

void Visit::ChangeDevice(double secondsLater) {
  std::string user = LocalBackend::Instance().Auth().CurrentUser().value().UserId;
  Launch launch;
  launch.backendFile = _setting.launch.backendFile;
  if (launch.backendFile.empty()) launch.backendFile = Files::Folder() + "/Backend.sqlite";
  launch.playerFolder = std::exchange(_otherDevice, Files::Folder());
  std::int64_t utc = Clock::Utc() + std::llround(secondsLater * 1000);
  End();
  _setting.launch = launch;
  Start(utc);
  LocalAuth& auth = LocalBackend::Instance().Auth();
  if (!auth.CurrentUser() || auth.CurrentUser()->UserId != user) auth.SignInAs(user);
}

void Visit::Say(std::string_view words) {
  for (const Script::Step& step : Script::OfText(words, "").steps)
    step.word->play(*this, step.arguments);
}

void Visit::Await(const std::function<std::string()>& obstacle) {
  for (double waited = 0;; waited += Frame) {
    std::string sentence = obstacle();
    if (sentence.empty()) return;
    if (waited > SecondsOfPatience) throw std::runtime_error(sentence);
    _finger->Wait(Frame);
  }
}

void Visit::TryTaps() {
  if (!_setting.triesTaps) return;
  for (const std::string& fault : _answers.Missing(*this)) NoteFault(fault);
}

void Visit::NoteFault(const std::string& sentence) {
  std::string fault = _place + ": " + sentence;
  if (std::ranges::find(_faults, fault) == _faults.end()) _faults.push_back(fault);
}

void Visit::NoteFaultsOfLog() {
  for (const std::string& fault : _watch.TakeFaults()) NoteFault(fault);
}
