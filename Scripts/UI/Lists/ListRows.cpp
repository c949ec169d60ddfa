#include "Scripts/UI/Lists/ListRows.h"

#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/UI/Framework/UIManager.h"

void ListRows::Add(const Class& type, const Ref<SceneObject>& parent,
                   std::function<void(const Ref<ComponentController>&)> fill) {
  ++_listing->awaited;
  UIManager::Instance()->QueueComponent(
      &type, parent,
      [parent, shownListing = std::weak_ptr(_listing),
       fill = std::move(fill)](const Ref<ComponentController>& row) {
        std::shared_ptr<Listing> listing = parent ? shownListing.lock() : nullptr;
        if (listing)
          Take(*listing, row, fill);
        else if (row)
          UIManager::Instance()->ReleaseComponent(row->Object());
      });
}

void ListRows::Take(Listing& listing, const Ref<ComponentController>& row,
                    const std::function<void(const Ref<ComponentController>&)>& fill) {
  --listing.awaited;
  if (row) {
    row->Object()->MoveToFront();  // rows may have been made in another order
    listing.rows.push_back(row->Object());
    try {
      fill(row);
    } catch (const std::exception& error) {
      DebugLog::LogError(Format("A row cannot be shown: {0}", error.what()));
      UIManager::Instance()->ReleaseComponent(row->Object());
    }
  }
  if (listing.awaited > 0) return;
  if (auto callback = std::exchange(listing.whenComplete, nullptr)) callback();
}

void ListRows::Remove(const Ref<SceneObject>& row) {
  std::erase(_listing->rows, row);
  UIManager::Instance()->ReleaseComponent(row);
}

void ListRows::Clear() {
  std::shared_ptr<Listing> old = std::exchange(_listing, std::make_shared<Listing>());
  for (const Ref<SceneObject>& row : old->rows) UIManager::Instance()->ReleaseComponent(row);
}

void ListRows::WhenComplete(std::function<void()> callback) {
  if (_listing->awaited == 0) return callback();
  _listing->whenComplete = std::move(callback);
}
