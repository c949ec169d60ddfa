#include "Engine/Animation/Figure.h"
#include "Engine/Data/Register.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Interface/Text.h"

/// Shows a text in the speech bubble below the graph's object.
class SayAction : public GraphAction {
  FIELDS(GraphAction, _text)

 public:
  void OnEnter(const Finisher& finish) override {
    GetGraph()->Object()->Find("Speech")->GetBelow<Text>()->SetTerm(_text);
    finish();
  }

 private:
  std::string _text;
};
REGISTER(SayAction)

/// Plays an animation of the figure, and waits for its end.
class FigureAction : public GraphAction {
  FIELDS(GraphAction, _animation)

 public:
  void OnEnter(const Finisher& finish) override {
    Ref<Figure> figure = GetGraph()->Object()->GetBelow<Figure>();
    figure->Play(_animation, false, finish);
    figure->Queue("idle", true);
  }

 private:
  std::string _animation;
};
REGISTER(FigureAction)
