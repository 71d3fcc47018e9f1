/** One character among marks that nobody could take for writing. No □, ○ or ×: they look like 口, 〇 and 乂. */
// biome-ignore format: a task a line
export const GLYPH_ROWS: readonly (readonly [id: number, glyphs: string])[] = [
  [1, "★ 人 ◆"],
  [2, "水 △ ●"],
  [3, "☆ ▼ 山"],
  [4, "♪ 大 ■"],
  [5, "◎ ▲ 手"],
  [6, "好 ◇ ∞"],
  [7, "§ 家 ▽"],
  [8, "♫ ※ 早"],
];

/** A character and a picture of the same thing. */
// biome-ignore format: a task a line
export const GLYPH_AND_PICTURE_ROWS: readonly (readonly [id: number, glyphs: string])[] = [
  [9, "火 🔥"],
  [10, "🌙 月"],
  [11, "🐕 狗"],
  [12, "花 🌷"],
  [13, "船 ⛵"],
  [14, "👂 耳"],
  [15, "雨 🌧️"],
  [16, "🍵 茶"],
];

/** The character to find, and where it stands among its look-alikes. The traditional forms only where they differ. */
export type CharacterRow = readonly [
  id: number,
  target: string,
  characters: string,
  targetHant?: string,
  charactersHant?: string,
];

// biome-ignore format: a task a line
export const SEEN_CHARACTER_ROWS: readonly CharacterRow[] = [
  [17, "大", "太大天"],
  [18, "我", "我找伐"],
  [19, "日", "目白日"],
  [20, "工", "土工士"],
  [21, "人", "入八人"],
  [22, "牛", "牛午生"],
  [23, "本", "木末本"],
  [24, "住", "往住注"],
  [25, "晴", "晴睛情"],
  [26, "跑", "抱跑泡"],
  [27, "问", "间闻问", "問", "間聞問"],
  [28, "饭", "饭饮饱", "飯", "飯飲飽"],
  [29, "鸟", "乌鸟岛", "鳥", "烏鳥島"],
  [30, "见", "贝页见", "見", "貝頁見"],
  [31, "买", "买卖实", "買", "買賣實"],
  [32, "左", "右左在"],
  [33, "早", "旱旦早"],
  [34, "兔", "兔免象"],
  [35, "师", "帅师狮", "師", "帥師獅"],
  [36, "刀", "力刃刀"],
];

/** Only heard: in neither language may another character of the row sound like it. */
// biome-ignore format: a task a line
export const HEARD_CHARACTER_ROWS: readonly CharacterRow[] = [
  [37, "花", "草花菜"],
  [38, "天", "天大太"],
  [39, "手", "毛半手"],
  [40, "车", "车军东", "車", "車軍東"],
];
