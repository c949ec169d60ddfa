#pragma once

#include <functional>
#include <string>

#include "Engine/Interface/Text.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"

/// A piece in a spawn table or queue; a click takes it out.
class QueueButton : public Component {
  FIELDS(Component, _bkImg, _pieceText, _addtText)
  METHODS(OnClick)

 public:
  using Callback = std::function<void(int index)>;

  void Init(int index, const BoardPieceInfo& info, Callback btnCallback,
            const std::string& addtText = "");
  void OnClick();

 private:
  void DrawButton(const BoardPieceInfo& piece, const std::string& addtText);

  Ref<Image> _bkImg;
  Ref<Text> _pieceText, _addtText;
  int _index = 0;
  Callback _onClick;
};
