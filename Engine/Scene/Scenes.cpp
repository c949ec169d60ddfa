#include "Engine/Scene/Scenes.h"

#include <algorithm>
#include <stdexcept>

#include "Engine/Content/Template.h"
#include "Engine/Core/Reset.h"
#include "Engine/Tasks/Completion.h"

namespace {

enum class Kind { LoadAlone, LoadBeside, Unload };

/// A load or unload. Takes effect at the end of a frame, once the scene's file has been read.
struct Change {
  Kind kind = Kind::Unload;
  std::string scene;
  std::shared_ptr<const SceneFile> file;
  Completion<bool> done;
  TaskRef waiter;

  bool IsReady() const { return kind == Kind::Unload || file; }
};
using ChangeRef = std::shared_ptr<Change>;

std::vector<ChangeRef> underWay;
const Reset resetScenes([] { underWay.clear(); });

Task<> Await(Answer<bool> done, std::string scene) {
  if (!co_await done) throw std::runtime_error("There is no scene " + scene);
}

/// Keeps the change apart from the task that awaits it, because that task may be stopped.
std::pair<ChangeRef, Task<>> Begin(Kind kind, const std::string& scene) {
  Answer<bool> done;
  Task<> waiter = Await(done, scene);
  auto change = std::make_shared<Change>(Change{kind, scene, nullptr, done, waiter.State()});
  underWay.push_back(change);
  return {change, waiter};
}

void EndOtherLoads(const ChangeRef& alone) {
  std::erase_if(underWay, [&](const ChangeRef& change) {
    if (change == alone || change->kind == Kind::Unload) return false;
    change->waiter->Stop();
    return true;
  });
}

void TakeFile(const ChangeRef& change, std::shared_ptr<const SceneFile> file) {
  if (std::ranges::find(underWay, change) == underWay.end()) return;  // ended meanwhile
  change->file = std::move(file);
  if (!change->file) {
    std::erase(underWay, change);
    change->waiter->ExpectError();  // the reader of the file has logged what is wrong
    change->done(false);
  } else if (change->kind == Kind::LoadAlone) {
    EndOtherLoads(change);
  }
}

Task<> Read(ChangeRef change) { TakeFile(change, co_await Assets::Load<SceneFile>(change->scene)); }

Kind LoadKind(Scenes::Mode mode) {
  return mode == Scenes::Mode::Alone ? Kind::LoadAlone : Kind::LoadBeside;
}

void RemoveAllScenes() {
  const Scene* persistent = &World::PersistentScene();
  for (Scene* scene : World::Scenes()) {
    if (scene != persistent) World::RemoveScene(*scene);
  }
}

/// False if there is no such scene.
bool Perform(const Change& change) {
  if (change.kind == Kind::Unload) {
    Scene* scene = World::FindScene(change.scene);
    if (scene) World::RemoveScene(*scene);
    return scene;
  }
  if (change.kind == Kind::LoadAlone) RemoveAllScenes();
  Scene& scene = World::AddScene(change.scene);
  if (change.kind == Kind::LoadAlone) World::SetActiveScene(scene);
  Templates::MakeRoots(change.file->Root(), scene);
  return true;
}

}  // namespace

Task<> Scenes::Load(std::string name, Mode mode) {
  auto [change, waiter] = Begin(LoadKind(mode), name);
  TakeFile(change, Assets::Get<SceneFile>(name));
  return waiter;
}

Task<> Scenes::LoadInBackground(std::string name, Mode mode) {
  auto [change, waiter] = Begin(LoadKind(mode), name);
  Read(change);
  return waiter;
}

Task<> Scenes::Unload(std::string name) { return Begin(Kind::Unload, name).second; }

bool Scenes::IsLoaded(std::string_view name) { return World::FindScene(name) != nullptr; }
bool Scenes::IsLoading() { return !underWay.empty(); }

void Scenes::TakeEffect() {
  StepScope step;  // tasks that await a change resume when all changes are over
  std::vector<ChangeRef> ready = underWay;
  std::erase_if(ready, [](const ChangeRef& change) { return !change->IsReady(); });
  for (const ChangeRef& change : ready) {
    if (!std::erase(underWay, change)) continue;  // ended by a hook that another change called
    bool isDone = false;
    Scheduler::Step("scene " + change->scene, [&] { isDone = Perform(*change); });
    change->done(isDone);
  }
}
