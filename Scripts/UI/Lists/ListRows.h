#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "Scripts/UI/Framework/ComponentController.h"

/// The rows of a list that is filled again from time to time; a member of its owner. Rows are made
/// in the background, and come in the order of the requests. A row that comes after the list was
/// cleared, or is gone with its owner, is released.
///   _rows.Clear();
///   for (const auto& item : items)
///     _rows.Add<MailRow>(_content, [this, item](const Ref<MailRow>& row) { row->Init(item); });
///   _rows.WhenComplete([this] { RegisterInteractableElements(GetPopupInteractableElements()); });
class ListRows {
 public:
  template <class T>
  void Add(const Ref<SceneObject>& parent, std::function<void(const Ref<T>&)> fill) {
    Add(Class::Of<T>(), parent, [fill = std::move(fill)](const Ref<ComponentController>& row) {
      fill(static_cast<T*>(row.Get()));
    });
  }
  /// Leaves out a row that cannot be made or filled.
  void Add(const Class& type, const Ref<SceneObject>& parent,
           std::function<void(const Ref<ComponentController>&)> fill);
  void Remove(const Ref<SceneObject>& row);
  void Clear();

  /// Calls back once all rows requested so far are there; never if the list is cleared before.
  void WhenComplete(std::function<void()> callback);

 private:
  struct Listing {
    std::vector<Ref<SceneObject>> rows;
    int awaited = 0;
    std::function<void()> whenComplete;
  };
  static void Take(Listing& listing, const Ref<ComponentController>& row,
                   const std::function<void(const Ref<ComponentController>&)>& fill);

  std::shared_ptr<Listing> _listing = std::make_shared<Listing>();
};
