/** What everyday speech reads otherwise than the dictionary does. */
// biome-ignore format: a table reads better in rows
export const OWN_JYUTPING: Readonly<Record<string, string>> = {
  加油: "gaa1 jau4", 嚟坐: "lai4 co5", 嘻嘻哈哈: "hei1 hei1 haa1 haa1", 嘩啦嘩啦: "waa1 laa1 waa1 laa1",
  高高興興: "gou1 gou1 hing3 hing3", 乾乾淨淨: "gon1 gon1 zeng6 zeng6",
  行下: "haang4 haa5", 諗下: "nam2 haa5", 笑下: "siu3 haa5", 傾下: "king1 haa5", 睇下: "tai2 haa5",
};
