import type { SemanticQuestionRow } from "./rows";

/** One named relation between two words. Wrong answers often belong to the word in another way. */
export const SEMANTIC_RELATION_ROWS: readonly SemanticQuestionRow[] = [
  // Opposites.
  { question: ["“便宜”的反义词是什么？", "「平」嘅反義詞係咩？"], answers: ["贵 买 新 钱", "貴 買 新 錢"] },
  {
    question: ["“干净”的反义词是什么？", "「乾淨」嘅反義詞係咩？"],
    answers: ["脏 白 洗 香", "污糟 白 洗 香"],
  },
  {
    question: ["“安静”的反义词是什么？", "「靜」嘅反義詞係咩？"],
    answers: ["吵闹 舒服 睡觉 黑暗", "嘈 舒服 瞓覺 黑"],
  },
  {
    question: ["“开始”的反义词是什么？", "「開始」嘅反義詞係咩？"],
    answers: ["结束 准备 早上 第一", "完結 準備 朝早 第一"],
  },
  {
    question: ["“热”的反义词是什么？", "「熱」嘅反義詞係咩？"],
    answers: ["冷 夏天 太阳 出汗", "凍 夏天 太陽 出汗"],
  },
  // Words of near meaning.
  {
    question: ["哪个词和“高兴”的意思差不多？", "邊個詞同「開心」嘅意思差唔多？"],
    answers: ["快乐 难过 生气 礼物", "快樂 傷心 嬲 禮物"],
  },
  {
    question: ["哪个词和“立刻”的意思差不多？", "邊個詞同「即刻」嘅意思差唔多？"],
    answers: ["马上 以后 昨天 慢慢", "馬上 之後 尋日 慢慢"],
  },
  {
    question: ["哪个词和“美丽”的意思差不多？", "邊個詞同「靚」嘅意思差唔多？"],
    answers: ["漂亮 聪明 难看 年轻", "漂亮 聰明 醜樣 後生"],
  },
  {
    question: ["哪个词和“疲劳”的意思差不多？", "邊個詞同「攰」嘅意思差唔多？"],
    answers: ["累 饿 忙 冷", "疲倦 肚餓 忙 凍"],
  },
  {
    question: ["哪个词和“害怕”的意思差不多？", "邊個詞同「驚」嘅意思差唔多？"],
    answers: ["恐惧 勇敢 喜欢 着急", "害怕 勇敢 鍾意 心急"],
  },
  // What a thing is for.
  {
    question: ["锅铲是做什么用的？", "鑊鏟係做咩用㗎？"],
    answers: ["炒菜 扫雪 挖土 画画", "炒餸 掃地 掘泥 畫畫"],
  },
  {
    question: ["伞是做什么用的？", "把遮係做咩用㗎？"],
    answers: ["挡雨 擦窗 装水 喝汤", "擋雨 抹窗 裝水 飲湯"],
  },
  {
    question: ["胶水是做什么用的？", "膠水係做咩用㗎？"],
    answers: ["粘东西 解渴 洗碗 浇花", "黐嘢 解渴 洗碗 淋花"],
  },
  {
    question: ["筷子是做什么用的？", "筷子係做咩用㗎？"],
    answers: ["夹菜 写字 梳头 缝衣服", "夾餸 寫字 梳頭 聯衫"],
  },
  {
    question: ["秤是做什么用的？", "把秤係做咩用㗎？"],
    answers: ["称重量 量长短 看时间 算日子", "磅重 度長短 睇時間 計日子"],
  },
  // Parts of the body.
  {
    question: ["膝盖属于身体的哪一部分？", "膝頭屬於身體邊一部分？"],
    answers: ["腿 背 脸 脖子", "腳 背脊 面 頸"],
  },
  {
    question: ["舌头属于身体的哪一部分？", "條脷屬於身體邊一部分？"],
    answers: ["嘴巴 耳朵 脚 肚子", "口 耳仔 腳 肚"],
  },
  {
    question: ["睫毛属于身体的哪一部分？", "睫毛屬於身體邊一部分？"],
    answers: ["眼睛 鼻子 手 膝盖", "眼 鼻哥 手 膝頭"],
  },
  // Parts of things and places.
  {
    question: ["方向盘通常是什么的一部分？", "軚盤通常係咩嘅一部分？"],
    answers: ["汽车 电视机 房子 书包", "汽車 電視機 屋 書包"],
  },
  {
    question: ["黑板通常是哪里的东西？", "黑板通常係邊度嘅嘢？"],
    answers: ["教室 厨房 浴室 车站", "課室 廚房 沖涼房 車站"],
  },
  // Tools.
  {
    question: ["量长短用什么工具？", "度長短用咩工具？"],
    answers: ["尺子 锤子 剪刀 扫把", "間尺 鎚仔 鉸剪 掃把"],
  },
  {
    question: ["往墙上敲钉子用什么工具？", "喺牆度釘釘要用咩工具？"],
    answers: ["锤子 刷子 尺子 针", "鎚仔 油掃 間尺 針"],
  },
  // Where people work.
  {
    question: ["服务员通常在哪里工作？", "侍應通常喺邊度做嘢？"],
    answers: ["餐馆 工地 田里 学校", "餐廳 地盤 田 學校"],
  },
  {
    question: ["老师通常在哪里工作？", "老師通常喺邊度做嘢？"],
    answers: ["学校 银行 超市 机场", "學校 銀行 超市 機場"],
  },
  {
    question: ["护士通常在哪里工作？", "護士通常喺邊度做嘢？"],
    answers: ["医院 邮局 菜市场 电影院", "醫院 郵局 街市 戲院"],
  },
];
