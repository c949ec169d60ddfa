#include "Backend/LocalBackend.h"

#include <cassert>

#include "Engine/Core/Reset.h"
#include "Engine/Storage/Files.h"

namespace {

std::unique_ptr<LocalBackend> backend;
const Reset resetLocalBackend([] { backend.reset(); });

std::string In(const std::string& folder, const char* name) {
  return folder.empty() ? "" : folder + "/" + name;
}

}  // namespace

HostedServices& HostedServices::Instance() { return LocalBackend::Instance(); }

LocalBackend& LocalBackend::Instance() {
  if (!backend) backend = std::make_unique<LocalBackend>("");
  return *backend;
}

LocalBackend& LocalBackend::OpenInPlayerFolder(const std::string& tablesFile) {
  assert(!backend);
  backend = std::make_unique<LocalBackend>(Files::Folder(), tablesFile);
  return *backend;
}

LocalBackend::LocalBackend(const std::string& folder, const std::string& tablesFile)
    : _database(tablesFile.empty() ? In(folder, "Backend.sqlite") : tablesFile),
      _analytics(In(folder, "Analytics.log")),
      _store(_connection, _database, _auth, In(folder, "Purchases")) {}

void LocalBackend::CheckDependencies(Completion<bool> areAvailable) {
  Connection().Deliver(std::move(areAvailable), !_isUnavailable);  // on the device, so never slow
}
