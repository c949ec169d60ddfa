#pragma once

#include "Engine/Interface/Controls.h"

/// Base of scrolling lists that a popup fills and refreshes.
class ListAddon : public Component {
  FIELDS(Component, _content, _scrollView)

 public:
  virtual void Init() {}
  virtual void RefreshList() {}
  virtual void ClearList() {}
  bool HasNewItems = false;

 protected:
  const Ref<SceneObject>& Content() const { return _content; }
  const Ref<Rectangle>& ScrollViewRect() const { return _scrollView; }

  bool _isRefreshing = true;
  bool _queueTransition = false;

 private:
  Ref<SceneObject> _content;
  Ref<Rectangle> _scrollView;
};
