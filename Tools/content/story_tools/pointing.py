"""Pointing at things, and waiting for the player."""
from map_tools.notation import NUMBER, POINT, Line
from story_tools.graph import State, action
from story_tools.scene import Scene

CENTER, LEFT = [.5, .5], [0, .5]
ENTERING = .5  # seconds
BUTTONS = ('QuestButton', 'PlayButton', 'GuildButton', 'MapButton', 'SettingsButton', 'CakeDecoratorNoticeIcon')  # of the map
LIFTS = ('AddSceneObjectToScrim', 'AddSceneObjectListToScrim', 'AddBoardRowAndColumnToScrim',
         'AddCustomPropToScrim', 'TeamFtueScrimTeamButtons')


class Pointing(Scene):
    enters = False  # a popup has just been opened

    def read(self, line: Line) -> None:
        super().read(line)
        if self.enters:  # and nothing on it can be pointed at yet
            self.add('enter', [action('Wait', seconds=ENTERING)])
            self.enters = False

    # Things of the display, by their role.

    def find(self, line: Line) -> str:
        """The variable for the next thing on the line, which is found when the line begins."""
        name = line.next('what?')
        if name.startswith('$'):
            return self.variable(name[1:])
        if name.startswith('/'):
            return name
        booster = line.next('which booster') if name in ('BoosterButton', 'PrelevelBoosterButton') else None
        find = action('TaskFTUEFindObject', taskFTUESceneObject=name, boosterType=booster, fsmSceneObject=self.variable(name))
        if name == 'PrelevelBoosterButton':  # may still be on its way
            self.states.append(State(f'find{len(self.states)}', self.place, [find]))
        elif find not in self.actions:
            self.actions.append(find)
        return f'${name}'

    def lift_word(self, line: Line) -> None:
        """Lifts a thing above the dark. Things that are lifted together share a layer."""
        if line.left and line.left[0] in BUTTONS:  # which open nothing while a popup is open
            self.read_messages()
        is_first = not self.has_lifted()
        self.actions.append(action('AddSceneObjectToScrim', scrimObject=self.find(line), createNewScrim=is_first))

    def drop_word(self, line: Line) -> None:
        """Puts a thing back into the dark, or in its place if nothing else was lifted with it."""
        self.actions.append(action('RemoveObjectFromScrim', scrimObject=self.find(line)))

    def hand_word(self, line: Line) -> None:
        """`hand THING [left] [DX,DY [DX,DY]]`: a hand taps it while the line lasts; the second place is for wide screens."""
        thing, anchor = self.find(line), LEFT if line.take('left') else CENTER
        self.actions.append(action('AddFTUEHand', rootObject=thing, handAsset='FTUEHand_UI', anchor=anchor, useScrim=True,
                                   **self.offsets(line)))

    def arrow_word(self, line: Line) -> None:
        """`arrow THING [DEGREES] [DX,DY [DX,DY]]`."""
        self.actions.append(action('AddFTUEArrow', rootObject=self.find(line), anchor=CENTER, useScrim=True,
                                   zRotation=line.number_or(0) if line.has(NUMBER) else None, **self.offsets(line)))

    @staticmethod
    def offsets(line: Line) -> dict:
        if not line.has(POINT):
            return {}
        found = dict(localOffset=[*line.point()])
        return found | dict(specialLandscapePosition=True, landscape_localOffset=[*line.point()]) if line.has(POINT) else found

    # Messages.

    def read_messages(self) -> State:
        """A message that has come meanwhile is read before the next step, which would cover it."""
        return self.add('clear', [action('WaitForClearHUD')])

    def message(self, line: Line, **fields) -> None:
        text = self.text(line.next('its text'))
        upright = line.point() if line.has(POINT) else (0, 0)
        wide = line.point() if line.has(POINT) else upright
        self.actions.append(action('OpenFTUEMessagePopup', locString=text, PortraitPosition=[*upright],
                                   LandscapePosition=[*wide], createNewScrimLayer=not self.has_lifted(), **fields))

    def has_lifted(self) -> bool:
        """Whether the line lifts something. Its message must then bring no dark, which would cover
        it."""
        return any(kind in each for each in self.actions for kind in LIFTS)

    def message_word(self, line: Line) -> None:
        """`message "Text" [X,Y [X,Y]]`: stands there until the player taps; the second place is for wide screens."""
        self.message(line, clickToClose=True)
        self.actions.append(action('WaitForPopupEvent', eventType='ClosePopup', popupType='FTUEPopup'))

    def hint_word(self, line: Line) -> None:
        """Like `message`, but stays as long as the line, which so has to wait for something."""
        self.message(line, clickToClose=False)

    # Waiting for the player.

    def opened_word(self, line: Line) -> None:
        self.actions.append(action('WaitForPopupEvent', eventType='OpenPopup', popupType=line.next('a popup')))
        self.enters = True

    def closed_word(self, line: Line) -> None:
        self.actions.append(action('WaitForPopupEvent', eventType='ClosePopup', popupType=line.next('a popup')))

    def bright_word(self, _: Line) -> None:
        """Makes everything bright again."""
        self.actions.append(action('ClearScrim'))
