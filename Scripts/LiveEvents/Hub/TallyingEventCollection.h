#pragma once

#include <deque>
#include <string>
#include <utility>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/UI/Notices/Notice.h"

class Image;
class Text;
struct Clip;

/// Shows in an event's notice what the player has brought back from a level: each kind of item pops
/// up with its number, then drops into the notice. Its template is "NoticeTally".
class TallyingEventCollection : public Component {
  FIELDS(Component, _boardPiece, _intro, _burst, _countText, _tallyAnim, _noticeButtons)

 public:
  /// `key` is the item's content id. Several items follow one another.
  void TallyCollection(const std::string& key, int count);

 protected:
  void OnStarted() override;
  void OnDeactivated() override;

 private:
  Task<> TallyAll();
  void PopUp(const std::string& key, int count);
  void DropIn();
  Task<> HidePieceWhenItHasDropped();
  void HideAll();

  Ref<Image> _boardPiece, _intro;  // the piece's parent plays the drop into the notice
  Ref<SceneObject> _burst;
  Ref<Text> _countText;
  Asset<Clip> _tallyAnim;  // the drop; only its length is used
  std::vector<Ref<SceneObject>> _noticeButtons;

  Ref<Animator> _noticeButton;  // of the button that is shown
  std::deque<std::pair<std::string, int>> _queue;
  Task<> _tallyRoutine;
};
