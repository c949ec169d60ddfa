#pragma once

#include <string>

#include "Engine/Interface/Controls.h"
#include "Scripts/App/Core/Events.h"

/// Opens or closes the tooltip of the lists' popup.
struct ListToolTipEvent : GameEvent {
  std::string TextKey;  ///< empty to keep its text
};

/// Base of scrolling lists that a popup fills and refreshes.
class ListAddon : public Component {
  FIELDS(Component, _content, _scrollView)

 public:
  virtual void Init() {}
  virtual void RefreshList() {}
  virtual void ClearList() {}
  const Ref<Rectangle>& ScrollViewRect() const { return _scrollView; }
  bool HasNewItems = false;

 protected:
  const Ref<SceneObject>& Content() const { return _content; }

  bool _isRefreshing = true;
  bool _queueTransition = false;

 private:
  Ref<SceneObject> _content;
  Ref<Rectangle> _scrollView;
};
