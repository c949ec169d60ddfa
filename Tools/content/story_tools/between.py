"""Scenes that other parts of the game play: of sales, for one."""
from story_tools.graph import action
from story_tools.pointing import Pointing
from story_tools.screenplay import Interlude, Stories


class Between(Pointing):

    def __init__(self, interlude: Interlude, _: Stories):
        super().__init__(interlude.name, interlude, interlude.region)
        for name in interlude.told:
            self.variable(name)

    def play(self) -> None:
        super().play()
        if self.is_open:
            self.curtain_word(self.script.line)
            self.add('finish')
        self.add('gone', [action('DestroyOwner')]).is_last = True
