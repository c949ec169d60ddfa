#include "Backend/Site/LocalSite.h"

#include <algorithm>
#include <filesystem>
#include <limits>

#include "Backend/LocalBackend.h"
#include "Engine/App/Engine.h"
#include "Engine/Content/Asset.h"
#include "Engine/Core/Reset.h"
#include "Engine/Data/Value.h"
#include "Engine/Storage/ComingFiles.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Content/Downloads/BundleManifest.h"
#include "Scripts/Content/Downloads/SiteLayout.h"
#include "Scripts/Services/Hosted/HostedServices.h"

namespace {

std::unique_ptr<LocalSite> site;
const Reset resetLocalSite([] { site.reset(); });

FileReply NoAnswer(std::string problem) { return {{0, "", std::move(problem)}}; }
FileReply TooLate() { return {{0, "", "timed out", true}}; }

/// Lets a reply trickle in. Like a real site's, it times out if no byte comes for too long, as on a
/// dead line. A late frame does not time out a reply that was there in time.
Task<> Deliver(FileRequest request, FileReply reply, double delay, std::shared_ptr<double> speed,
               Completion<FileReply> done) {
  const auto size = static_cast<double>(reply.bytes.size());
  double now = Clock::SinceStart(), passed = 0, lastByte = 0, part = 0;
  std::int64_t received = 0;
  while (part < 1) {
    co_await NextFrame();
    const double frame = Clock::SinceStart() - std::exchange(now, Clock::SinceStart());
    const auto transfers = static_cast<double>(speed.use_count() - 1);
    const double left = LocalBackend::Instance().IsLineDead()
                            ? std::numeric_limits<double>::infinity()
                            : (1 - part) * (delay + (*speed > 0 ? size * transfers / *speed : 0));
    passed += std::min(frame, left);
    part = frame < left ? part + (1 - part) * frame / left : 1;
    if (!HostedServices::Instance().HasConnection()) co_return done(NoAnswer("offline"));
    auto bytes = static_cast<std::int64_t>(part * size);
    if (std::exchange(received, bytes) < bytes) lastByte = passed;
    if ((request.timeLimit > 0 && passed > request.timeLimit) ||
        (part < 1 && passed - lastByte > request.timeout))
      co_return done(TooLate());
    if (request.onBytes && reply.IsOk()) request.onBytes(bytes, reply.length);
  }
  done(std::move(reply));
}

bool IsStillMade(const std::string& root, const std::string& url) {
  if (!root.starts_with("file:") || !url.starts_with(root + "/")) return false;
  const std::filesystem::path folder = PathOfFileAddress(root);
  const std::filesystem::path file = folder.filename() / url.substr(root.size() + 1);
  return Files::IsComing(folder.parent_path(), file.string());
}

/// Waits until the content build has made the file, but not beyond the request's time limit.
Task<> FetchOnceMade(FileRequest request, Completion<FileReply> done) {
  const double start = Clock::SinceStart();
  while (IsStillMade(LocalSite::Instance().Root(), request.url)) {
    if (request.timeLimit > 0 && Clock::SinceStart() - start > request.timeLimit)
      co_return done(TooLate());
    co_await RealSeconds(0.5);
  }
  LocalSite::Instance().Fetch(std::move(request), std::move(done));
}

}  // namespace

HostingSite& HostingSite::Instance() { return LocalSite::Instance(); }

LocalSite& LocalSite::Instance() {
  if (!site) site = std::make_unique<LocalSite>();
  return *site;
}

std::string LocalSite::Root() const {
  auto settings = Assets::Get<Value>("ServiceSettings");
  std::string root = settings ? (*settings)["hostingRoot"].ToText() : "";
  while (root.ends_with('/')) root.pop_back();
  return root.find("://") == root.npos ? FileAddressOf(Files::Packaged(root)) : root;
}

void LocalSite::Fetch(FileRequest request, Completion<FileReply> done) {
  if (IsStillMade(Root(), request.url)) {
    FetchOnceMade(std::move(request), std::move(done));
    return;
  }
  if (auto* web = dynamic_cast<FileWeb*>(&Engine::Running()->Web()))
    return web->Fetch(std::move(request), std::move(done));

  const std::string root = Root() + "/";
  std::string path = request.url.starts_with(root) ? request.url.substr(root.size()) : request.url;
  path.resize(std::min(path.find('?'), path.size()));
  if (!request.onlyHead) _asked.push_back(path);
  Deliver(request, Serve(request, path), request.onlyHead ? 0 : _delay, _speed, std::move(done));
}

FileReply LocalSite::Serve(const FileRequest& request, const std::string& path) const {
  if (_isGone) return NoAnswer("the site is gone");
  std::optional<std::string> bytes;
  if (request.IsBelowFileRoot() || _changed.contains(path)) bytes = Read(path);
  if (!bytes) return {{404, "", ""}};
  if (std::ranges::any_of(_brokenEndings, [&](auto& ending) { return path.ends_with(ending); }))
    bytes->resize(bytes->size() / 2);
  auto length = static_cast<std::int64_t>(bytes->size());
  return {{200, request.onlyHead ? "" : std::move(*bytes), ""}, length};
}

std::optional<std::string> LocalSite::Read(const std::string& path) const {
  if (auto changed = _changed.find(path); changed != _changed.end()) return changed->second;
  return Files::Read(PathOfFileAddress(Root()) + "/" + path);
}

void LocalSite::Put(const std::string& path, std::optional<std::string> bytes) {
  _changed[path] = std::move(bytes);
}

void LocalSite::PutBundle(const std::string& name, const std::string& bytes) {
  const std::string place = SiteLayout::PathOf(SiteLayout::Platform, DownloadType::Manifest);
  auto manifest = BundleManifest::Open(Read(place).value_or("")).value_or(BundleManifest());
  manifest.List(name, bytes);
  Put(SiteLayout::PathOf(name, DownloadType::AssetBundle), bytes);
  Put(place, manifest.Pack());
  Put("version", BundleManifest::HashOf(manifest.Pack()));
}
