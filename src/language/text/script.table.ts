/** Traditional character first, its Simplified form second; the characters that practice words use. */
export const TRAD_SIMP_PAIRS: readonly string[] = (
  "蘋苹 貓猫 鷹鹰 鵝鹅 鶴鹤 龍龙 鳳凤 龜龟 鑰钥 鐘钟 電电 視视 機机 爐炉 燈灯 櫃柜 鏡镜 簾帘 氈毡 頭头 " +
  "腳脚 髮发 書书 筆笔 紙纸 號号 門门 車车 飛飞 報报 話话 記记 認认 語语 說说 讀读 寫写 聽听 問问 開开 " +
  "關关 運运 動动 練练 學学 對对 錯错 圖图 畫画 樹树 葉叶 鳥鸟 魚鱼 雞鸡 鴨鸭 豬猪 馬马 蟲虫 蝦虾 檸柠 " +
  "蘿萝 餅饼 麵面 飯饭 湯汤 藥药 醫医 億亿 萬万 點点 條条 張张 隻只 雙双 塊块 個个 輛辆 間间 層层 種种 " +
  "褲裤 襪袜 傘伞 錢钱 銀银 鐵铁 鋼钢 廣广 場场 園园 館馆 樓楼 東东 國国 島岛 灣湾 陽阳 風风 雲云 熱热 " +
  "溫温"
).split(" ");
