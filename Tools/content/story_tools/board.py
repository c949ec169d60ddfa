"""Lessons in a level: they lift pieces, and guide taps."""
import re

from map_tools.notation import Line
from story_tools.graph import Action, State, action
from story_tools.meetings import board
from story_tools.pointing import Pointing

MAKES = dict(rocket=range(5, 7), bomb=range(7, 9), wheel=range(9, 99))  # from groups of this size
# The game's names of bonus pieces.
BONUSES = dict(rocket=['HMatchFour', 'VMatchFour'], bomb=['MatchL'], wheel=['MatchFive'])
TAPPED = ['Gem', *(kind for kinds in BONUSES.values() for kind in kinds)]
# Whether a booster that is used on one cell hits another one.
REACH = dict(SINGLE_BREAKER=lambda down, right: not down and not right, ROW_BREAKER=lambda down, right: not down,
             COLUMN_BREAKER=lambda down, right: not right, X_BREAKER=lambda down, right: abs(down) == abs(right))
# Cakes, bonbons, rock candy and wrappers: what a booster must hit in its lesson.
TARGET = re.compile(r'[km]\d|rock|.*/\d')

Cell = tuple[int, int]


def beside(at: Cell) -> list[Cell]:
    row, column = at
    return [(row + 1, column), (row - 1, column), (row, column + 1), (row, column - 1)]


def does_hit(drawn: dict[Cell, str], booster: str, at: Cell) -> bool:
    """Whether the booster hits a target there. COLOR_BREAKER hits the rock candy beside its
    colour's pieces."""
    if booster == 'COLOR_BREAKER':
        color = drawn[at]
        return len(color) == 1 and color in 'BRYOGP' and any(
            drawn.get(near) == f'rock{color}' for other, cell in drawn.items() if cell == color for near in beside(other))
    reaches = REACH[booster]
    return any(TARGET.match(cell) and reaches(other[0] - at[0], other[1] - at[1]) for other, cell in drawn.items())


class OnBoard(Pointing):
    """Rows count from below, as in the sketches. No lesson begins before the board has come to rest."""
    level = -1
    tapped = 0  # the size of the last group

    def rest(self, name: str) -> None:
        self.add(name, [action('WaitForGameBoardState', BoardStateToWait='Settled')])

    # Lifted pieces, each with a sentence.

    def piece_word(self, line: Line, **of_cell) -> None:
        """`piece ROW,COLUMN "Text"`: lifts the piece there, and says something about it."""
        self.pieces(line, [self.cell(line)], **of_cell)

    def pieces(self, line: Line, at: list[Cell], **of_cells) -> None:
        self.find_pieces(at, **of_cells)
        self.add('find')
        self.tell(line, action('AddSceneObjectListToScrim', scrimObjects='$Pieces'))

    def cover_word(self, line: Line) -> None:
        """Like `piece`, for a cell with what lies on it or under it."""
        self.piece_word(line, UseSlot=True)

    def portal_word(self, line: Line) -> None:
        """Like `piece`, for a portal's way in, with its way out."""
        way_in, drawn = self.cell(line), board(self.level)
        name = drawn[way_in].partition('>')[2][:1]
        self.pieces(line, [way_in, next(at for at, cell in drawn.items() if f'<{name}' in cell)], UsePortal=True)

    def row_word(self, line: Line) -> None:
        """Like `piece`, for the whole row."""
        self.tell(line, action('AddBoardRowAndColumnToScrim', Rows=[self.cell(line)[0]]))

    def column_word(self, line: Line) -> None:
        self.tell(line, action('AddBoardRowAndColumnToScrim', Columns=[self.cell(line)[1]]))

    def tell(self, line: Line, lift: Action) -> None:
        self.actions = [lift]
        self.message_word(line)
        self.add('piece')
        self.read_messages()
        self.bright_word(line)

    # Guided taps.

    def tap_word(self, line: Line) -> None:
        """`tap ROW,COLUMN "Text"`: lets the player tap only the group of that piece."""
        at = self.cell(line)
        group = self.group(line, at)
        self.find_pieces(group)
        self.find_target(TAPPED, self.area(*at))
        self.tapped = len(group)
        self.guide(line, [[*cell] for cell in group])

    def press_word(self, line: Line) -> None:
        """`press rocket "Text"`: like `tap`, for a bonus piece that an earlier tap has made."""
        kind = line.next('a bonus piece')
        if kind not in BONUSES:
            raise line.wrong(f'a bonus piece is one of {", ".join(BONUSES)}')
        if self.tapped not in MAKES[kind]:
            raise line.wrong(f'a group of {self.tapped} makes no {kind}')
        self.find_target(BONUSES[kind], dict(PieceCoordinate=self.variable('Cell', [0, 0])))
        self.actions.append(action('FindGameBoardPieces', Coordinates=['$Cell'], storeGameBoardPieces=self.variable('Pieces')))
        self.guide(line, ['$Cell'])

    def guide(self, line: Line, allowed: list, end: Action | None = None) -> State:
        """Finds the pieces first: a lesson without them stops before anything is dark."""
        self.add('find')
        self.actions = [action('AddSceneObjectListToScrim', scrimObjects='$Pieces'),
                        action('RestrictBoardInput', Coordinates=allowed, Restrict=True), action('DisableBoardHint', Disable=True),
                        action('AddFTUEHand', rootObject='$Target', handAsset='FTUEHand_Sprite', nonCanvasRootObject=True, useScrim=True)]
        self.hint_word(line)
        self.actions.append(end or action('WaitForGameBoardState', BoardEventType='LEAVING_MATCHABLE'))
        tap = self.add('tap')
        self.add('tapped', [*self.freeing(), action('WaitForGameBoardState', BoardStateToWait='Settled')])
        return tap

    @staticmethod
    def freeing() -> list[Action]:
        return [action('ClearScrim'), action('RestrictBoardInput', Restrict=False), action('DisableBoardHint', Disable=False)]

    def booster_word(self, line: Line) -> None:
        """`booster BOOSTER ROW,COLUMN "Text" "Text"`: lends a booster for this level, to be picked
        up and then used. After putting it down, the player is told again."""
        booster = line.next('a booster')
        at = self.cell(line)
        self.add('lend', [action('AddTemporaryBooster', booster=booster)])
        down = self.read_messages()
        self.add('down', self.freeing())
        self.lift_word(Line(line.place, ['BoosterButton', booster]))
        self.hand_word(Line(line.place, ['BoosterButton', booster]))
        self.hint_word(line)
        self.actions.append(action('WaitForGameBoardState', BoardStateToWait='Boosting'))
        self.add('pick')
        self.aim(line, booster, at).ways['LOST'] = down.name

    def aim(self, line: Line, booster: str, best: Cell) -> State:
        """The hand shows the best place. The booster can be used wherever it hits a target."""
        drawn = board(self.level)
        good = [at for at, cell in drawn.items() if cell not in '#~' and does_hit(drawn, booster, at)]
        if best not in good:
            raise line.wrong(f'used at {best[0]},{best[1]}, {booster} hits no cake, bonbon, wrapper or rock candy')
        self.find_pieces(good)
        self.find_target([*TAPPED, 'MultiLayeredBlocker'], self.area(*best))
        return self.guide(line, [list(at) for at in good],
                          action('WaitForBoosterEvent', eventType='BOOSTER_EXECUTED', boosterType=booster))

    # Finding pieces.

    @staticmethod
    def area(row: int, column: int) -> dict:
        return dict(CustomSearchAreas=True, MinRowNum=row, MaxRowNum=row, MinColNum=column, MaxColNum=column)

    @staticmethod
    def cell(line: Line) -> Cell:
        at = line.point('a cell like 3,4')
        return int(at.x), int(at.y)

    def find_pieces(self, at: list[Cell], **of_cells) -> None:
        self.actions.append(action('FindGameBoardPieces', Coordinates=[list(cell) for cell in at],
                                   storeGameBoardPieces=self.variable('Pieces'), **of_cells))

    def find_target(self, kinds: list[str], where: dict) -> None:
        self.actions.append(action('FindGameBoardPieceByType', PieceTypes=kinds, storeGameBoardPiece=self.variable('Target'), **where))

    def group(self, line: Line, at: Cell) -> list[Cell]:
        """The group of a tap there, on the board with which the level begins."""
        drawn = board(self.level)

        def kind(cell: Cell) -> str:
            piece = drawn.get(cell, '')
            return 'bonus' if re.fullmatch(r'--|\|\||o+|\*6?', piece) else piece if re.fullmatch('[BRYOGP]', piece) else ''

        if not kind(at):
            raise line.wrong(f'at {at[0]},{at[1]} stands {drawn.get(at, "nothing")}, which may differ from play to play')
        found, seen = [at], {at}
        for cell in found:
            for near in beside(cell):
                if near not in seen and kind(near) == kind(at):
                    seen.add(near)
                    found.append(near)
        if len(found) < 2:
            raise line.wrong('nothing beside it belongs to it')
        return found
