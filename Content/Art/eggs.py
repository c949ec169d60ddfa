"""The chocolate eggs of the turtles: a dark one that stays in its nest, and a white one that
falls."""
from draw import *

EGG = path('M128 16C182 16 218 98 218 150C218 206 180 238 128 238C76 238 38 206 38 150C38 98 74 16 128 16Z')
SHELLS = dict(chocolate=('#FFF1D8', 'pink', '#2A0C08'), cream=('#8A3B22', 'pine', '#5E2A0A'))  # piping, dots, cracks


def shell(family):
    piping, dots, _ = SHELLS[family]
    waves = 'M30 166Q46 148 62 168T96 172T128 174T160 172T194 168T226 166M60 78Q76 64 92 80T128 82T164 80T196 78'
    beads = ''.join(solid(circle(x, y, 11), dots, rim=3, drop=False)
                    for x, y in ((66, 122), (107, 128), (149, 128), (190, 122)))
    return (solid(EGG, family, ball=True) + clip(EGG, line(waves, piping, 9)) + beads
            + highlight('M84 60C92 46 102 38 114 34', 11))


def cracked(family):
    """An egg with a piece missing at the top."""
    ink = SHELLS[family][2]
    gap = path('M150 20L146 46L166 52L168 76L196 74L230 60V10Z')
    whole = '<path fill-rule="evenodd" d="M0 0H256V256H0ZM153 0L150 43L170 49L172 72L230 68V0Z"/>'
    cracks = 'M166 52L140 76L150 96L126 112L134 140L110 158M126 112L98 100L82 112M40 186L64 178L76 196L96 192'
    return (solid(circle(158, 72, 34), 'biscuit', rim=5, drop=False)
            + clip(whole, shell(family) + clip(EGG, outline(gap, ink, 4) + line(cracks, '#FFDF9E', 13, .5) + line(cracks, ink, 8))))


def hatchling(family):
    """A turtle that looks out, with the top of the shell on its head."""
    eyes = flat(oval(104, 92, 9, 12) + oval(152, 92, 9, 12), '#3A1410') + spark(101, 87, 4) + spark(149, 87, 4)
    head = (biscuit(oval(128, 100, 62, 52), rim=6, drop=False, ball=True) + eyes + line('M116 110Q128 121 140 110', '#3A1410', 6)
            + flat(circle(85, 110, 9) + circle(171, 110, 9), '#FF6A6A', .6))
    hat = path('M78 58L94 46L110 62L128 46L146 62L162 46L178 58C172 30 152 12 128 12C104 12 84 30 78 58Z')
    cup = path('M41 120L56 112L80 138L104 124L130 144L156 124L180 138L202 112L215 120Q218 136 218 150'
               'C218 206 180 238 128 238C76 238 38 206 38 150Q38 136 41 120Z')
    waves = 'M30 176Q46 158 62 178T96 182T128 184T160 182T194 178T226 176'
    paws = ''.join(biscuit(oval(x, 134, 19, 15), rim=5, drop=False) for x in (76, 180))
    return (flat(oval(128, 126, 86, 22), '#2A0C08') + head + turn(solid(hat, family, rim=6, drop=False), 12, 128, 70)
            + solid(cup, family, paint=body_paint(EGG, family, True)) + clip(cup, line(waves, SHELLS[family][0], 9)) + paws)


def foiled():
    stripes = ''.join(path(f'M20 {y}Q128 {y + 34} 236 {y}V{y + 22}Q128 {y + 56} 20 {y + 22}Z') for y in (48, 172))
    bow = path('M128 134C104 100 72 104 74 134C72 164 104 168 128 134Z')
    return (metal(EGG, 'pine') + clip(EGG, flat(stripes, down(40, 230, '#FFF1A0', '#FFC421', '#F08C00'))
                                      + line('M30 122Q128 150 226 122', '#8E1F63', 26) + line('M30 122Q128 150 226 122', '#FF7DB4', 18))
            + solid(mirror(bow), 'pink', rim=5, drop=False) + solid(circle(128, 135, 14), 'pink', rim=5, drop=False)
            + highlight('M84 60C92 46 102 38 114 34', 11))


def nest():
    """A nest of spun sugar. It lies before the egg."""
    bowl = path('M14 178Q10 164 28 168Q128 204 228 168Q246 164 242 178Q238 240 176 240H80Q18 240 14 178Z')
    straws = ('M22 186Q80 216 150 206', 'M110 218Q190 218 234 184', 'M36 212Q70 230 120 230', 'M150 230Q196 230 218 212',
              'M10 170Q40 188 84 194', 'M168 196Q214 188 246 168')
    return solid(bowl, 'wood', rim=6) + ''.join(line(d, '#8A4510', 13) + line(d, '#FFD66B', 7) for d in straws)


def in_nest(egg):
    return place(egg, 10, 2, .92)


def shell_chunk(family):
    return solid(path('M18 44L40 56L56 34L76 56L106 40C108 84 88 108 62 108C36 108 18 84 18 44Z'), family, rim=5,
                 drop=False) + highlight('M33 70Q37 86 48 92', 8)


LOOKS = {3: shell, 2: cracked, 1: hatchling}
PICTURES = {name: (256, 256, picture) for name, picture in dict(
    **{f'egg_dark_{layers}': in_nest(look('chocolate')) for layers, look in LOOKS.items()},
    **{f'egg_white_{layers}': inset(look('cream'), .98) for layers, look in LOOKS.items()},
    egg_white_4=inset(foiled(), .98),
    egg_nest=inset(nest(), .98),
    egg=in_nest(shell('chocolate')) + inset(nest(), .98),
).items()}
PICTURES.update(
    chunk_shell_dark=(128, 128, shell_chunk('chocolate')),
    chunk_shell_white=(128, 128, shell_chunk('cream')),
    chunk_foil=(128, 128, metal(polygon([(16, 50), (58, 36), (74, 14), (112, 58), (84, 72), (66, 112), (48, 78)], 6), 'pine',
                                rim=5, drop=False)),
)
