"""Faces: six moods, made of eyes that blink, brows and mouths that talk."""
from draw import *

MOODS = ('happy', 'laughing', 'surprised', 'sad', 'sleepy', 'determined')
PLUM = '#2A0F2B'
BLUSH = '#FF7F6E'


def middle(shape):
    """The shape and its mirror image about the middle of the figure."""
    return mirror(shape, 300)


def round_eye(x, y=264, grow=1, width=33, amber=False):
    iris = linear([(0, PLUM), (.55, '#3D1626'), (1, '#A2512A')], (0, y - 42), (0, y + 42))
    if amber:
        iris = down(y - 42, y + 42, '#E07A00', '#FFB81C', '#FFE98A')
    pupil = flat(oval(x, y, (width - 13) * grow, 26 * grow), PLUM) if amber else ''
    return (flat(oval(x, y, width * grow, 42 * grow), PLUM) + flat(oval(x, y, (width - 4) * grow, 38 * grow), iris) + pupil
            + spark(x - width * .3, y - 16, 13 * grow, 1) + spark(x + width * .36, y + 20, 6, .85))


def eyes(mood, skin='#FFEFD4', amber=False):
    """Eyes of a mood, or `closed` ones for a blink."""
    if mood == 'closed':
        return middle(line('M194 264Q228 292 264 268M203 274L190 284', PLUM, 12))
    if mood == 'laughing':
        return line('M196 278Q230 236 264 278M336 278Q370 236 404 278', PLUM, 14)
    pair = ''.join(round_eye(x, grow=1.1 if mood == 'surprised' else 1, amber=amber) for x in (230, 370))
    lids = dict(sleepy=('M186 210H274V268Q230 284 186 268Z', 'M192 268Q230 284 268 268'),
                determined=('M184 208H280V244L190 226Z', 'M197 229Q232 228 264 242'))
    if mood in lids:  # in the colour of the face, cut to the eye
        lid, lash = lids[mood]
        cover = clip(middle(oval(230, 264, 35, 44)), flat(middle(path(lid)), skin))
        return pair + cover + middle(line(lash, PLUM, 12))
    if mood == 'sad':
        return pair + spark(216, 288, 8, .9) + spark(356, 288, 8, .9)
    return pair


def brows(mood, colour):
    d = dict(happy='M196 204Q216 188 242 196M404 204Q384 188 358 196',
             laughing='M194 210Q216 190 246 202M406 210Q384 190 354 202',
             surprised='M194 186Q216 166 244 174M406 186Q384 166 356 174',
             sad='M190 214Q214 206 244 188M410 214Q386 206 356 188',
             sleepy='M196 212Q218 202 246 208M404 212Q382 202 354 208',
             determined='M190 196Q222 192 252 210M410 196Q378 192 348 210')[mood]
    return line(d, colour, 12)


SMILES = dict(
    happy='M262 338C276 346 290 344 300 334C310 344 324 346 338 338C336 368 320 382 300 382C280 382 264 368 262 338Z',
    laughing='M246 334C270 344 330 344 354 334C356 374 332 394 300 394C268 394 244 374 246 334Z',
    surprised='M300 338C320 338 324 354 324 364C324 380 314 390 300 390C286 390 276 380 276 364C276 354 280 338 300 338Z',
    sleepy='M300 344C314 344 318 354 318 362C318 372 310 378 300 378C290 378 282 372 282 362C282 354 286 344 300 344Z')


def mouth(mood, lip='#4A1522'):
    """The mouth of a mood, or a `closed` smile for pauses in speech."""
    if mood == 'closed':
        return line('M266 340Q284 362 300 344Q316 362 334 340', lip, 11)
    if mood == 'sad':
        return line('M270 370Q300 344 330 370', lip, 11)
    if mood == 'determined':
        return line('M262 342Q296 378 342 338', lip, 11)
    hole = path(SMILES[mood])
    tongue = flat(oval(300, 386, 27 if mood != 'sleepy' else 12, 22), '#FF6F7F')
    teeth = flat(path('M256 332H344L338 350Q300 356 262 350Z'), '#FFFFFF') if mood == 'laughing' else ''
    return outline(hole, lip, 4) + flat(hole, '#7A1730') + clip(hole, tongue + teeth)


def cheeks(y=322):
    return soft(middle(oval(192, y, 30, 19)), BLUSH, .55)


def side_eye(mood, skin='#FFEFD4', amber=False):
    """The eye of a face that looks to the left."""
    if mood == 'closed':
        return line('M168 266Q196 290 228 268M176 276L164 286', PLUM, 12)
    if mood == 'laughing':
        return line('M168 278Q196 238 228 276', PLUM, 13)
    eye = round_eye(198, grow=1.1 if mood == 'surprised' else 1, width=27, amber=amber)
    lids = dict(sleepy=('M160 212H236V268Q198 284 160 268Z', 'M166 268Q198 284 230 268'),
                sad=('M160 212H240V236L160 250Z', 'M170 246L226 230'),
                determined=('M160 212H240V226L164 248Z', 'M168 244L228 226'))
    if mood in lids:
        lid, lash = lids[mood]
        return eye + clip(oval(198, 264, 29, 44), flat(path(lid), skin)) + line(lash, PLUM, 11)
    return eye


def side_mouth(mood, lip='#4A1522'):
    lines = dict(closed='M132 350Q156 372 176 346Q192 358 206 342', sad='M136 370Q160 346 194 364',
                 determined='M132 352Q166 376 206 344')
    if mood in lines:
        return line(lines[mood], lip, 11)
    hole = dict(
        happy='M130 344C146 352 160 350 172 342C186 350 200 348 210 340C206 366 190 378 170 376C150 374 134 362 130 344Z',
        laughing='M124 340C150 350 190 348 216 334C214 372 192 390 166 388C142 384 126 364 124 340Z',
        surprised='M156 338C174 338 178 354 178 362C178 378 168 386 156 386C144 386 136 376 136 362C136 352 140 338 156 338Z',
        sleepy='M156 344C168 344 172 352 172 360C172 370 166 376 156 376C146 376 140 370 140 360C140 352 144 344 156 344Z')[mood]
    return outline(path(hole), lip, 4) + flat(path(hole), '#7A1730') + clip(path(hole), flat(oval(168, 382, 22, 18), '#FF6F7F'))
