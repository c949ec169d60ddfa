"""The trophies of the weekly tiers."""
from draw import *
from leagues import crown, gem, laurel, wings

METALS = ('bronze', 'steel', 'gold', 'platinum', 'diamond', 'purple')  # from the lowest tier
ICINGS = ('cream', 'sky', 'pink', 'mint', 'lilac', 'yellow')


def trophy(tier):
    """A cupcake in a cup. Each tier adds something, so that even the black shapes differ."""
    family = METALS[tier]
    liner = path('M66 112H190L174 176Q171 188 158 188H98Q85 188 82 176Z')
    folds = ''.join(line(f'M{x} 112L{128 + (x - 128) * .74:.0f} 188', FAMILY[family][0], 5, .4) for x in (88, 108, 128, 148, 168))
    handle = tube([(74, 124), (36, 116), (38, 156), (84, 166)], [14, 14])
    handles = solid(handle, family, rim=5, depth=.4) + solid(flip(handle), family, rim=5, depth=.4) if tier else ''
    stand = solid(path('M114 182H142L150 216H106Z'), family, rim=5, depth=.4) + solid(box(80, 210, 96, 28, 10), family, rim=6, depth=.5)
    icing_ = (solid(fluff(128, 102, 66, 24, 9, .42), ICINGS[tier], rim=6, depth=.5) + solid(fluff(128, 74, 44, 20, 7, .42), ICINGS[tier], rim=5, depth=.45)
              + solid(circle(128, 50, 20), 'red', rim=5, ball=True, depth=.4) + spark(121, 43, 4) + highlight('M76 98Q80 90 92 88', 7))
    cup = handles + stand + solid(liner, family, rim=7) + clip(liner, folds) + icing_ + highlight('M82 128L90 166', 9)
    if tier == 2:
        cup += solid(star(128, 150, 24), 'red', rim=4, drop=False, depth=.4)
    if tier == 3:
        cup = place(laurel('green', 4), 15, 30, .88) + place(cup, 18, 4, .86)
    if tier == 4:
        cup = place(wings('white'), 13, 58, .9) + place(cup, 15, 6, .88) + place(gem(), 100, 116, .22)
    if tier == 5:
        cup = place(wings('gold'), 13, 58, .9) + place(cup, 15, 20, .88) + place(crown('gold', 'pink'), 64, 16, .5) + solid(star(128, 152, 22), 'gold', rim=4, drop=False, depth=.4)
    return place(cup, 12.8, 8, .9)


PICTURES = {f'Trophy_{tier}': (256, 256, trophy(tier)) for tier in range(6)}
