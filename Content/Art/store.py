"""The shop: its front, the plates and stickers of its products, and the packs of coins and
gifts."""
import breakers  # noqa: F401 (its pictures lie in the packs)
import rewards
from draw import *
from interface import INK, coin, sliced


def thing(name, x, y, size, angle=0):
    """A finished picture of 256 px with its middle at x, y."""
    picture = f'<image href="picture:{name}" x="{x - size / 2:g}" y="{y - size / 2:g}" width="{size:g}" height="{size:g}"/>'
    return turn(picture, angle, x, y) if angle else picture


# ---------- coins ----------
def lying(x, y, r=30):
    """A coin that lies on something, seen a little from above."""
    thick, squash = r * .34, .46
    edge = oval(x, y + thick, r, r * squash) + box(x - r, y, 2 * r, thick, 0) + oval(x, y, r, r * squash)
    notches = ''.join(line(f'M{x + r * s:.1f} {y + r * squash * math.sqrt(1 - s * s) + 2:.1f}v{thick - 4:.1f}', '#B86A00', r * .07, .8)
                      for s in (-.75, -.45, -.15, .15, .45, .75))
    return (outline(edge, FAMILY['gold'][0], r * .12) + flat(edge, linear([(0, '#FFD75A'), (.5, '#FFB01E'), (1, '#E07F00')], (x - r, 0), (x + r, 0)))
            + notches + flat(oval(x, y, r * .97, r * squash * .97), down(y - r * squash, y + r * squash, '#FFF3AC', '#FFC421'))
            + flat(oval(x, y + 1, r * .68, r * squash * .66), '#D98400', .75) + flat(oval(x, y + 2.2, r * .66, r * squash * .62), '#FFCF3E')
            + line(f'M{x - r * .8:.1f} {y - r * .06:.1f}Q{x - r * .62:.1f} {y - r * .34:.1f} {x - r * .2:.1f} {y - r * .38:.1f}', '#FFFFFF', r * .1, .9))


def heap(x, y, rows, r=26, step=.98):
    """Coins piled up from back to front. `rows` are the numbers in each row, the highest first."""
    out = ''
    for row, count in enumerate(rows):
        for i in range(count):
            out += lying(x + (i - (count - 1) / 2) * 2 * r * step, y + row * r * .62 + (i % 2) * 2, r)
    return out


def stack(x, feet, count, r=34):
    return ''.join(lying(x + (0, 3, -2, 1)[i % 4], feet - i * r * .42, r) for i in range(count))


def upright(x, y, size, angle=0):
    return turn(place(coin(), x - size / 2, y - size / 2, size / 256), angle, x, y)


def twinkle(x, y, r):
    return soft(circle(x, y, r * .6), '#FFF6B0', .8, 4) + flat(star(x, y, r, 4, .24), '#FFFFFF')


def ground(y=226, half=104):
    return soft(oval(128, y, half, 16), NIGHT, .4, 7)


# ---------- packs of coins, each richer than the one before ----------
def handful():
    return (ground(214, 92) + lying(70, 196, 34) + lying(188, 200, 34) + lying(128, 208, 36) + upright(94, 120, 122, -16)
            + upright(166, 130, 112, 14) + twinkle(58, 66, 20) + twinkle(214, 84, 14))


def stacks():
    return (ground(222) + stack(132, 186, 9, 37) + stack(62, 200, 5, 36) + stack(196, 202, 7, 37) + lying(112, 216, 36) + lying(158, 222, 32)
            + twinkle(104, 46, 20) + twinkle(222, 92, 14))


def pouch():
    sack = path('M84 92C40 124 22 168 32 204Q38 230 72 230H184Q218 230 224 204C234 168 216 124 172 92Z')
    collar = path('M74 60Q100 72 128 66T182 60Q176 78 172 94H84Q80 78 74 60Z')
    cord = box(76, 84, 104, 20, 10)
    flame = path('M128 126C133 152 158 164 156 190C154 208 142 216 128 216C114 216 102 208 100 190C99 176 108 168 112 158'
                 'C118 166 120 170 121 174C128 162 131 146 128 126Z')
    return (ground(228) + heap(128, 46, (1, 2, 3), 25) + solid(collar, 'red', rim=6) + solid(sack, 'red') + outline(flame, '#9C0738', 4)
            + flat(flame, down(126, 216, '#FFF1A0', '#FFB01E')) + solid(cord, 'gold', rim=5, drop=False, depth=.4)
            + highlight('M50 176C50 154 60 136 76 122', 12) + spark(50, 198, 6) + lying(36, 222, 28) + lying(216, 224, 30) + lying(84, 232, 26))


def jar():
    body = path('M58 82Q58 72 68 70H188Q198 72 198 82C226 94 226 112 226 130V196Q226 232 190 232H66Q30 232 30 196V130C30 112 30 94 58 82Z')
    inside = flat(box(30, 104, 196, 130, 0), '#D98400') + heap(128, 104, (4, 5, 4, 5, 4, 5, 4, 5), 25)
    label = box(76, 150, 104, 54, 18)
    return (ground(230) + outline(body, '#0F4FB4', 7) + flat(body, '#DDF4FF') + clip(body, inside) + glass(body)
            + solid(box(48, 40, 160, 40, 16), 'red', rim=6) + solid(circle(128, 32, 15), 'gold', rim=5, ball=True, depth=.4)
            + highlight('M64 54H96', 7) + solid(label, 'cream', rim=5, drop=False, depth=.4) + upright(128, 177, 46)
            + highlight('M48 190V134Q48 116 62 106', 11, .85) + twinkle(206, 92, 18))


def open_chest():
    """The chest of the rewards, full of coins."""
    return (ground(232, 116) + place(rewards.chest_lid_open(), 2, -22, .63) + heap(128, 98, (3, 4, 5), 22) + place(rewards.chest_box(), 2, -2, .63)
            + heap(128, 124, (6,), 19) + lying(24, 226, 25) + lying(230, 224, 27) + twinkle(54, 36, 20) + twinkle(214, 60, 16))


def wheel_of_cart(x, y, r):
    spokes = ''.join(turn(line(f'M{x} {y - r * .78}V{y + r * .78}', '#FFD08A', r * .16), a, x, y) for a in (0, 45, 90, 135))
    return (solid(circle(x, y, r), 'red', rim=5) + flat(circle(x, y, r * .74), '#7D0B30') + spokes
            + solid(circle(x, y, r * .25), 'gold', rim=4, ball=True, drop=False, depth=.35))


def crown(x, y, scale=1):
    shape = path('M14 84L4 26L34 50L60 8L86 50L116 26L106 84Q60 98 14 84Z')
    gems = ''.join(solid(circle(cx, 76, 8), family, rim=3, ball=True, drop=False, depth=.35) for cx, family in ((34, 'red'), (60, 'blue'), (86, 'green')))
    tips = ''.join(solid(circle(cx, cy, 8), 'gold', rim=3, ball=True, drop=False, depth=.35) for cx, cy in ((4, 24), (60, 6), (116, 24)))
    return place(solid(shape, 'gold', rim=5, depth=.6) + tips + gems + highlight('M22 44L26 68', 6), x - 60 * scale, y - 50 * scale, scale)


def cart():
    side = path('M14 128H242L224 200Q222 210 210 210H46Q34 210 32 200Z')
    return (ground(234, 116) + heap(128, 62, (2, 3, 4, 5, 5), 22) + crown(128, 44, .82) + solid(side, 'blue')
            + clip(side, line('M10 152H246M14 178H240', '#0A3EA6', 5, .55)) + solid(box(8, 116, 240, 26, 13), 'gold', rim=5, depth=.5)
            + upright(128, 174, 58) + wheel_of_cart(62, 206, 32) + wheel_of_cart(194, 206, 32) + highlight('M34 150L40 178', 8)
            + twinkle(38, 66, 22) + twinkle(222, 56, 18) + twinkle(200, 96, 12))


# ---------- packs of coins with gifts ----------
def weave(x, y, width, height, family='wood'):
    """Wicker: short strands over and under."""
    rim, deep, base, light, _ = FAMILY[family]
    out, w, h = flat(box(x, y, width, height, 0), deep), 26, 17
    for row in range(int(height / h) + 1):
        for i in range(int(width / w) + 2):
            left = x + (i - .5 * (row % 2)) * w
            out += outline(box(left + 2, y + row * h + 2, w - 4, h - 4, 7), rim, 2) + flat(
                box(left + 2, y + row * h + 2, w - 4, h - 4, 7), down(y + row * h, y + row * h + h, light, base))
    return out


def basket():
    body = path('M34 178H266L248 262Q244 280 226 280H74Q56 280 52 262Z')
    handle = tube([(52, 176), (70, 70), (150, 34), (230, 70), (248, 176)], [18, 18])
    return (soft(oval(150, 282, 118, 16), NIGHT, .4, 7) + textured(handle, 'wood', weave(30, 20, 240, 170), rim=5, depth=.5)
            + thing('SINGLE_BREAKER', 92, 112, 136, -18) + thing('ROW_BREAKER', 204, 126, 128, 6) + thing('UNLIMITED_LIVES', 148, 118, 118)
            + heap(150, 162, (6, 5), 21) + textured(body, 'wood', weave(30, 176, 240, 110))
            + solid(box(26, 166, 248, 28, 14), 'wood', rim=6, depth=.5) + solid(path('M150 206L196 190L204 240L150 222L96 240L104 190Z'), 'red', rim=5, depth=.6)
            + solid(circle(150, 212, 17), 'gold', rim=5, ball=True, drop=False, depth=.4) + highlight('M48 176H84', 7))


def hamper():
    lid = path('M44 150L30 70Q28 48 52 46H248Q272 48 270 70L256 150Z')
    body = box(28, 166, 244, 112, 24)
    cloth = path('M22 156H278L262 206L236 186L208 214L178 188L150 216L122 188L92 214L64 186L38 206Z')
    checks = flat(box(20, 150, 260, 70, 0), '#FFFFFF') + ''.join(
        flat(box(20 + 26 * i, 150, 13, 70, 0), '#FF3355', .6) for i in range(11)) + ''.join(flat(box(20, 152 + 22 * i, 260, 11, 0), '#FF3355', .45) for i in range(3))
    return (soft(oval(150, 282, 124, 16), NIGHT, .4, 7) + textured(lid, 'wood', weave(24, 40, 260, 120))
            + thing('COLUMN_BREAKER', 216, 84, 142, 8) + thing('SINGLE_BREAKER', 84, 102, 128, -22) + thing('ROW_BREAKER', 150, 112, 120)
            + thing('UNLIMITED_LIVES', 246, 142, 84, 10) + heap(140, 150, (6, 5), 20) + textured(body, 'wood', weave(24, 162, 256, 120))
            + textured(cloth, 'red', checks, rim=5, depth=.5) + solid(box(134, 210, 32, 44, 10), 'gold', rim=5, depth=.4) + flat(circle(150, 230, 5), '#7A4300'))


def trunk():
    body = box(26, 158, 248, 122, 26)
    lid = path('M40 148L30 72Q30 44 60 42H240Q270 44 270 72L260 148Z')
    strap = lambda x: solid(box(x, 152, 30, 132, 8), 'gold', rim=5, drop=False, depth=.4)
    stamp = lambda x, y, family, sign: solid(circle(x, y, 20), family, rim=4, ink='#FFFFFF', drop=False, depth=.4) + sign
    return (soft(oval(150, 284, 124, 16), NIGHT, .4, 7) + solid(lid, 'teal') + flat(path('M56 140L48 78Q48 60 66 58H234Q252 60 252 78L244 140Z'), '#04575E')
            + thing('X_BREAKER', 86, 98, 136, -8) + thing('COLUMN_BREAKER', 222, 82, 140, 10) + thing('SINGLE_BREAKER', 158, 86, 126, -6)
            + thing('ROW_BREAKER', 152, 126, 112) + heap(150, 150, (7, 6), 19) + solid(body, 'teal') + strap(62) + strap(208)
            + stamp(124, 224, 'red', flat(star(124, 224, 12), '#FFFFFF')) + stamp(174, 236, 'yellow', thing('heart', 174, 236, 28))
            + solid(box(20, 152, 260, 24, 12), 'gold', rim=5, depth=.5) + highlight('M42 202V186', 9))


def treasure():
    return (soft(oval(150, 286, 130, 16), NIGHT, .4, 7) + place(rewards.chest_lid_open(), -2, -28, .76) + thing('COLOR_BREAKER', 88, 84, 140, -34)
            + thing('COLUMN_BREAKER', 226, 70, 138, 14) + thing('X_BREAKER', 156, 70, 124) + thing('SINGLE_BREAKER', 46, 134, 104, -30)
            + thing('ROW_BREAKER', 196, 126, 116) + thing('UNLIMITED_LIVES', 114, 128, 88, -8) + heap(152, 150, (7, 6), 19)
            + place(rewards.chest_box(), -2, 8, .76) + heap(40, 264, (2, 1), 20) + heap(258, 268, (2, 1), 20) + twinkle(150, 18, 18) + twinkle(272, 118, 16))


def parade():
    """The richest pack, with the whole village."""
    side = path('M26 166H274L252 244Q248 256 234 256H66Q52 256 48 244Z')
    canopy = path('M34 74Q40 18 150 14Q260 18 266 74L244 92L216 76L184 96L150 78L116 96L84 76L56 92Z')
    stripes = flat(box(20, 0, 260, 110, 0), '#FFFFFF') + ''.join(flat(path(f'M{150 + (i - 4) * 12} 8H{150 + (i - 3) * 12}L{150 + (i - 3) * 34} 110H{150 + (i - 4) * 34}Z'), '#A44FFF') for i in (0, 2, 4, 6, 8))
    pole = lambda x: solid(box(x, 60, 14, 124, 6), 'gold', rim=4, depth=.4)
    return (soft(oval(150, 288, 130, 16), NIGHT, .4, 7) + pole(44) + pole(242) + thing('UNLIMITED_MATCH5_RANDOM_REPLACEMENT', 150, 122, 118)
            + thing('UNLIMITED_MATCH4_RANDOM_REPLACEMENT', 86, 132, 112, -10) + thing('UNLIMITED_MATCHL_RANDOM_REPLACEMENT', 214, 132, 112, 8)
            + heap(150, 156, (7, 8), 18) + textured(canopy, 'purple', stripes, rim=6, depth=.7) + crown(150, 16, .46)
            + solid(side, 'purple') + clip(side, line('M20 192H280M20 220H280', '#471089', 5, .5)) + solid(box(18, 158, 264, 26, 13), 'gold', rim=5, depth=.5)
            + thing('UNLIMITED_LIVES', 150, 218, 72) + wheel_of_cart(78, 250, 36) + wheel_of_cart(222, 250, 36) + highlight('M46 196L54 222', 8)
            + twinkle(22, 128, 18) + twinkle(280, 108, 18))


# ---------- the shop's front ----------
def awning():
    """Six stripes with round ends, to be repeated over the panel's upper edge."""
    step, out = 64, ''
    for i in range(8):
        colours = ('#FF8F92', '#FF3355', '#E0123F') if i % 2 == 0 else ('#FFFFFF', '#F4FAFF', '#CFE2F8')
        shape = path(f'M{i * step} 0H{(i + 1) * step}V92Q{(i + 1) * step} 124 {i * step + step / 2} 124Q{i * step} 124 {i * step} 92Z')
        out += flat(shape, down(0, 124, *colours)) + line(f'M{i * step + 5} 90Q{i * step + 6} 114 {i * step + step / 2} 117', '#FFFFFF', 4, .55)
    edge = ''.join(f'M{i * step} 92Q{i * step} 124 {i * step + step / 2} 124Q{(i + 1) * step} 124 {(i + 1) * step} 92' for i in range(8))
    under = place(f'<path d="{edge}" fill="{NIGHT}" opacity=".35" filter="{blur(5)}"/>', 0, 9)
    return under + out + line(edge, '#9C0738', 6) + flat(box(0, 0, 512, 22, 0), linear([(0, '#FFFFFF', .65), (1, '#FFFFFF', 0)], (0, 0), (0, 22)))


def card(ink, rim, sky, thread='#FFC933'):
    """The plate of a pack, with a window as bright as the sky."""
    return (soft(box(14, 20, 212, 204, 50), NIGHT, .38, 6) + flat(box(8, 8, 224, 216, 52), ink) + flat(box(14, 14, 212, 200, 46), down(14, 214, *rim))
            + flat(box(23, 23, 194, 182, 38), thread) + flat(box(27, 27, 186, 174, 34), down(27, 201, *sky))
            + line('M44 36H196', '#FFFFFF', 6, .7))


def name_band(ink, cloth, thread):
    band_, tails = box(26, 8, 268, 68, 16), path('M6 26H70V88H6L24 57Z')
    return (solid(mirror(tails, 160), 'red', rim=5, ink=ink, paint=down(26, 88, *cloth[1:]), depth=.5)
            + solid(band_, 'red', rim=6, ink=ink, paint=down(8, 76, *cloth), depth=.6) + line('M40 18H280M40 66H280', thread, 4))


def sticker(family):
    """A sticker that is turned a little, for the reason to look at a pack."""
    return solid(star(128, 122, 112, 16, .87), family, rim=9, ink='#FFFFFF') + highlight('M46 96Q58 52 96 36', 9)


def sale_tag():
    shape = polygon([(10, 54), (56, 10), (270, 10), (270, 98), (56, 98)], 14)
    return solid(shape, 'red', rim=7, ink='#FFFFFF', depth=.6) + flat(circle(48, 54, 11), '#FFFFFF') + highlight('M76 24H120', 6)


def royal_button():
    """The only buy button that shines: gold in a white rim."""
    rim, deep, base, light, _ = FAMILY['gold']
    return (soft(box(14, 22, 292, 116, 54), '#7A4300', .5, 6) + flat(box(4, 8, 312, 124, 60), '#FFFFFF') + flat(box(11, 15, 298, 110, 53), rim)
            + flat(box(17, 24, 286, 95, 46), deep) + flat(box(17, 21, 286, 86, 43), linear([(0, light), (.45, base), (1, '#FFB01E')], (0, 21), (0, 107)))
            + flat(path('M27 62A38 36 0 0 1 64 27H256A38 36 0 0 1 293 62Q160 70 27 62Z'), '#FFFFFF', .5) + highlight('M36 50Q44 34 66 32', 7) + spark(82, 32, 4))


def glow():
    return flat(circle(100, 100, 98), radial([(0, '#FFFFFF', .95), (.4, '#FFFFFF', .6), (1, '#FFFFFF', 0)], (100, 100), 98))


def banner():
    """The banner for players who never paid: a film with a line through it."""
    film = (solid(box(30, 44, 196, 150, 26), 'blue') + ''.join(flat(box(x, y, 20, 14, 4), '#FFFFFF', .9) for y in (54, 170) for x in (46, 82, 118, 154, 190))
            + solid(polygon([(104, 84), (164, 119), (104, 154)], 10), 'white', rim=5, depth=.5))
    return film + line('M38 206L218 36', '#FFFFFF', 40) + line('M38 206L218 36', '#9C0738', 28) + line('M38 206L218 36', '#FF3355', 18)


def sized(size, body, drawn=256):
    """A picture in the size at which it is shown. The store opens at once only if its pictures are
    small to read."""
    return size, size, place(body, 0, 0, size / drawn)


PICTURES = dict(
    COIN_PACK_199=sized(170, handful()), COIN_PACK_799=sized(170, stacks()), COIN_PACK_1499=sized(170, pouch()),
    COIN_PACK_2999=sized(170, jar()), COIN_PACK_5499=sized(170, place(open_chest(), 8, 10, .94)), COIN_PACK_9999=sized(170, cart()),
    REWARD_PACK_A=sized(260, basket(), 300), REWARD_PACK_699=sized(260, hamper(), 300), REWARD_PACK_B=sized(260, trunk(), 300),
    REWARD_PACK_C=sized(260, place(treasure(), 17, 18, .92), 300), REWARD_PACK_D=sized(260, parade(), 300),
    store_awning=(512, 140, awning()),
    store_glow=sized(100, glow(), 200),
    store_card=sliced(240, 240, card(INK, ('#CFEBFF', '#6CC4FB', '#3E9DF2'), ('#59BCFF', '#9BDCFF', '#D9F4FF')), 70, 70),
    store_card_gold=sliced(240, 240, card('#9A5200', ('#FFF8CF', '#FFCB3A', '#F59A0A'), ('#FF8A3C', '#FFC25A', '#FFF0B8'), '#FFFFFF'), 70, 70),
    store_card_christmas=sliced(240, 240, card('#0A5A33', ('#D7F7C6', '#4FC06A', '#1F9A57'), ('#D21F45', '#F4576A', '#FFC1BD')), 70, 70),
    store_card_new_year=sliced(240, 240, card('#2A0F6E', ('#D9CBFF', '#7E57E0', '#4B27B0'), ('#1B1464', '#4A2FA8', '#9C7BEA')), 70, 70),
    store_card_coins=sliced(240, 240, card(INK, ('#FFFFFF', '#DDF1FF', '#A8D6FA'), ('#FFFBEA', '#FFF0BC', '#FFDD84'), '#BFE2FB'), 70, 70),
    store_name_gold=sliced(320, 100, name_band('#8E0A36', ('#FF8F92', '#F52B52', '#C40D3C'), '#FFD242'), 84, 49),
    store_sticker=sized(172, sticker('red')),
    store_sale=(284, 116, sale_tag()),
    store_buy_gold=sliced(320, 140, royal_button(), 70, 69, 1.1),
    store_no_ads=sized(80, banner()),
)
