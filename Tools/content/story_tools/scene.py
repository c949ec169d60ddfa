"""What is played on the map: people who come, speak and act, and places that change."""
from map_tools.notation import POINT, Line, Point
from map_tools.region import PER_MAP, Slot, village
from story_tools import framing, stage
from story_tools.graph import Action, GraphMaker, action
from story_tools.screenplay import Script, Speech, clauses, portraits

PLACES = 3  # of the dialogue panel
POSES = ('idle', 'talk', 'greet', 'cheer', 'sad', 'sit', 'work', 'look', 'nap', 'fish', 'jump')
TURNING = ('look', 'glance', 'show', 'choose', 'curtain', 'scene')  # these words move the camera
SOUNDS = dict(heap='SWEEPING', landmark='HAMMERING')  # of what changes
GLIDE, RUMBLE, POSE = .8, 1.2, 1  # seconds that a move of the camera, a tremble and a pose take


class Scene(GraphMaker):
    """Knows the traps of scenes, so that no screenplay has to."""

    def __init__(self, name: str, script: Script, region: int):
        super().__init__(name, script)
        self.map = max(0, region - 1) // PER_MAP + 1
        self.spots: dict[str, tuple[Point, Point]] = {}  # upright, and on a screen on its side
        self.goals: dict[Point, int] = {}  # where somebody walks, with the map
        self.middle = Point(0, 0)  # of the place that is seen
        self.shot: list[Point] = []  # what the scene's picture shows
        self.aside: list[Point] = []  # the same on its side while characters talk, if it differs
        self.glimpse: Point | None = None  # what the camera shows during the next line
        self.is_away = False  # the camera may still show a glimpse
        self.cast: dict[str, Point] = {}  # who is there, and where
        self.places: dict[str, Point] = {}  # places of all, even of those yet to come
        self.is_open = self.has_shot = self.has_panel = False

    def template(self) -> dict:
        """The scene is made without a place of its own, because its spots are places of the map."""
        node = dict(Graph=dict(file=self.name), FsmAnalytics={},
                    children={name: dict(position=[*at]) for name, (at, _) in self.spots.items()})
        if setters := [dict(Setter='TransformSetter', Targets=[name], Data=dict(position=[*at])) | when
                       for name, (upright, aside) in self.spots.items() if aside != upright
                       for at, when in ((upright, {}), (aside, dict(CompareOp='Greater')))]:
            node['ComponentSetterController'] = dict(componentSetters=setters)
        return node

    def spot(self, name: str, at: Point, aside: Point | None = None) -> str:
        """The name of an object at this place or, on a screen on its side, at `aside`."""
        places = at, aside or at
        known = next((known for known, its in self.spots.items() if its == places), '')
        name = known or f'{name}_{len(self.spots) + 1}'
        self.spots[name] = places
        return name

    def read(self, line: Line) -> None:
        if self.is_away and line.left[0] not in TURNING:
            self.add('back', self.back())  # also if the player has skipped the line that leads back
        super().read(line)

    def clause(self, word: str, line: Line) -> None:
        if word in POSES and word != 'look':
            self.pose([*self.cast], word)
        elif word in portraits():
            line.left.insert(0, word)
            self.people_act(line)
        else:
            super().clause(word, line)

    def is_only_played(self) -> bool:
        return all(kind in ('SetCharacterAnimatorTrigger', 'Wait') for each in self.actions for kind in each)

    # The frame of a scene.

    def open(self) -> None:
        """Hides the display, and tells the panel who speaks: without that, it takes no taps."""
        if self.is_open:
            return
        self.is_open = True
        speakers = dict.fromkeys(beat.who for beat in self.ahead('scene', 'curtain') if isinstance(beat, Speech))
        names = sorted(speakers, key=lambda who: who != 'Diz')[:PLACES]
        self.add('begin', [action('SetupQuestSequence', characterNames=names)])

    def hush(self, waits: bool = False) -> list[Action]:
        """Hides the panel while something else happens."""
        has_panel, self.has_panel = self.has_panel, False
        return [action('HideDialogPanel', waitForPanel=waits)] if has_panel else []

    def clear(self, *before: Action) -> None:
        """Waits until the panel is gone, so that something is seen alone."""
        self.open()
        if actions := [*self.hush(waits=True), *before]:
            self.add('clear', actions)

    def close(self) -> None:
        """Closes the panel, ends a glance, and gives the player the view back."""
        actions = [action('CloseDialogPanel', WaitForClose=self.has_panel)]
        if back := self.back():
            self.add('back', [*actions, *back, action('Wait', seconds=GLIDE)])
            actions = []
        if self.has_shot:
            actions.append(action('EnableQuestCamera', enabled=False))
        self.add('close', actions)
        self.is_open = self.has_panel = self.has_shot = False
        self.cast, self.places = {}, {}

    def scene_word(self, _: Line) -> None:
        """The next scene fetches its own people, wherever the last one has left them."""
        self.close()

    def curtain_word(self, _: Line) -> None:
        """The player is free again."""
        self.close()
        self.actions.append(action('FinishQuestSequence'))

    # People.

    def say(self, speech: Speech) -> None:
        if speech.who not in self.cast:
            raise speech.line.wrong(f'{speech.who} is not there')
        self.open()
        mood = speech.mood if speech.mood != 'Neutral' else None
        line = action('UpdateCharacterDialogPanel', LocalizationTerm=self.text(speech.text), CharacterName=speech.who,
                      CharacterEmote=mood, **self.news(speech))
        self.has_panel = True
        self.add('say', [line, *self.follow()], is_talk=True)

    def news(self, speech: Speech) -> dict:
        """Parameters for what a line announces."""
        return {}

    def people(self, line: Line) -> list[str]:
        found = []
        while line.left and line.left[0] in portraits():
            found.append(line.next())
        if not found:
            raise line.wrong('who?')
        return found

    def expected(self) -> list[str]:
        """Who comes while the picture stays the same."""
        lines = (beat for beat in self.ahead('look', 'scene', 'curtain') if isinstance(beat, Line))
        return [who for line in lines for clause in clauses(line) if clause.take('come') or clause.take('here')
                for who in clause.left if who in portraits()]

    def place_of(self, who: str) -> Point:
        """All who come stand together."""
        if who not in self.places:
            people = list(dict.fromkeys([*self.cast, *self.expected(), who]))
            self.places = dict(zip(people, stage.group(self.middle, len(people), self.map))) | self.cast
        return self.places[who]

    def fetch(self, who: str, at: Point, degree: int) -> None:
        """Brings a character onto the map, even if the quest list has faded them out."""
        self.actions.append(action('GetCharacter', characterName=who, startPosition=self.spot(who, at), orientationDegree=degree))

    def here_word(self, line: Line) -> None:
        """The people have been there all the time. `at X,Y` gives one of them a place."""
        self.open()
        people = self.people(line)
        own = line.point() if line.take('at') else None
        for who in people:
            at = own or self.place_of(who)
            self.cast[who] = at
            self.fetch(who, at, stage.facing(at, self.middle))

    def come_word(self, line: Line) -> None:
        """The people walk to the place in view. At the end, all stand there, even if one found no
        way."""
        self.open()
        self.actions += self.hush()
        walkers = self.people(line)
        own = line.point() if line.take('at') else None
        for who in walkers:
            at = own or self.place_of(who)
            start = self.cast.pop(who, None)
            if not start:  # others walk on from where they stand
                start = stage.entry(at, self.middle, self.map, [*self.cast.values()])
                self.fetch(who, start, 90 if start.x < at.x else 270)
            self.cast[who] = at
            self.goals |= {start: self.map, at: self.map}
        self.actions += [action('MoveCharacterToPosition', characterName=who, targetObject=self.spot(who, self.cast[who]))
                         for who in walkers]
        walk = self.add('come')
        stand = self.add('stand', [
            action('SetCharacterPositionOrientation', characterName=who, locator=self.spot(who, self.cast[who]),
                   orientation=stage.facing(self.cast[who], self.middle)) for who in walkers])
        walk.ways['RESET'] = stand.name

    def leave_word(self, line: Line) -> None:
        for who in self.people(line):
            self.actions.append(action('ShowCharacter', characterName=who, showCharacter=False))
            self.cast.pop(who, None)

    def people_act(self, line: Line) -> None:
        people, pose = self.people(line), line.next('what they do')
        if pose not in POSES:
            raise line.wrong(f'nobody can "{pose}", but {", ".join(POSES)}')
        self.pose(people, pose)

    def pose(self, people: list[str], pose: str) -> None:
        self.actions += [action('SetCharacterAnimatorTrigger', CharacterName=who, parameter=pose) for who in people]
        self.actions.append(action('Wait', seconds=POSE))

    # Places.

    def turn(self, places: list[Point], aside: list[Point] | None = None) -> Action:
        """A screen on its side shows the places `aside`, if any."""
        has_shot, self.has_shot = self.has_shot, True
        aside = aside or places
        targets = [self.spot('Shot', places[i % len(places)], aside[i % len(aside)]) for i in range(max(len(places), len(aside)))]
        return action('SwitchQuestCameraTargets' if has_shot else 'EnableQuestCamera', targets=targets)

    def take_in(self, shot: list[Point]) -> Action:
        """The shot stays for what is said next."""
        self.shot, self.aside, self.is_away = shot, [], False
        return self.turn(shot)

    def aside_word(self, line: Line) -> None:
        """`aside X,Y X,Y`: from the next line on, a screen on its side shows what lies between these corners."""
        self.aside = framing.shot(line.points(2))

    def glance_word(self, line: Line) -> None:
        """`glance PLACE`: the camera shows it while the next line is said. Nobody has to come there."""
        self.glimpse, self.map = stage.place(line, self.map)

    def follow(self) -> list[Action]:
        """Turns the camera for a glance, and back with the next line that has none."""
        glimpse, self.glimpse = self.glimpse, None
        if not (glimpse or self.is_away or self.aside):
            return []
        self.is_away = True
        return [self.turn([glimpse]) if glimpse else self.turn(self.shot, self.aside)]

    def back(self) -> list[Action]:
        """Turns the camera back from a glance."""
        is_away, self.is_away = self.is_away, False
        return [self.turn(self.shot)] if is_away else []

    def look_word(self, line: Line) -> None:
        """The camera shows these places together. Unless it only looks at a point, characters who
        are now far away are gone."""
        self.open()
        self.actions += self.hush()
        is_glance = bool(self.cast) and line.has(POINT)
        places = []
        while line.left and line.left[0] != ';':
            at, self.map = stage.place(line, self.map)
            places.append(at)
        if not places:
            raise line.wrong('where?')
        if not is_glance and places[0] != self.middle:
            self.middle = places[0]
            self.cast = {who: at for who, at in self.cast.items() if stage.is_near(at, self.middle)}
            self.places = {}
        self.actions += [self.turn(places), action('Wait', seconds=GLIDE)]
        self.shot, self.aside, self.is_away = places, [], False

    def slot(self, line: Line) -> Slot:
        name = line.next('a slot')
        slot = next((region.slots[name] for region in village() if name in region.slots), None)
        if not slot:
            raise line.wrong(f'the village has no slot {name}')
        return slot

    def look_of(self, line: Line) -> tuple[Slot, int]:
        """A slot, and the look that the scene gives it."""
        slot, look = self.slot(line), int(line.number('a look'))
        if slot.kind == 'choice':
            raise line.wrong(f'the player chooses the look of {slot.name}')
        if look >= len(slot.looks):
            raise line.wrong(f'{slot.name} has no look {look}')
        return slot, look

    def already_word(self, line: Line) -> None:
        """`already SLOT LOOK`: gives a look without showing the change."""
        slot, look = self.look_of(line)
        self.actions.append(action('RefreshProgressionQuestItem', questItem=slot.name, selectedItemConfig=look, playAnimation=False))

    def show_word(self, line: Line) -> None:
        """`show SLOT LOOK [SOUND]`: all work until dust hides the slot, and the new look lands."""
        slot, look = self.look_of(line)
        sound = line.next() if line.left and line.left[0] != ';' else SOUNDS[slot.kind]
        self.open()
        changed = dict(questItem=slot.name, selectedItemConfig=look)
        self.add('work', [*self.hush(), self.take_in(framing.arrival(slot, [slot.looks[0], slot.looks[look]], [*self.cast.values()])),
                          action('PlaySoundFromEnum', EnumToPlay=sound), action('PrepareQuestItem', **changed)])
        self.add('land', [action('RefreshProgressionQuestItem', **changed, playAnimation=True),
                          action('AwaitQuestItem', questItem=slot.name)])
        self.actions += [action('PlayProgressionJingle'), action('AwaitQuestItem', questItem=slot.name, admire=True)]

    def rumble_word(self, _: Line) -> None:
        """The ground trembles meanwhile, because something heavy moves."""
        self.actions.append(action('VirtualCameraShake', noiseProfile='CameraRumble', duration=RUMBLE, fallOff=[[0, 1], [1, 0]]))

    def photo_word(self, line: Line) -> None:
        self.clear()
        self.actions.append(action('OpenPhotoPopup', photoItemkey=line.next('a picture')))
