/**
 * Words that change what a sentence says when one stands for another of its line. A slash joins those that mean the same, in
 * either language.
 */
export const OPPOSED_WORDS = `
我/俺/咱/我们/咱们/我哋/我地 你/您/你们/你哋/你地 他/她/它/佢/渠/他们/她们/它们/佢哋/佢地 爸爸/爸/爹/父亲/阿爸/老豆/老窦 妈妈/妈/娘/母亲/阿妈/老母 爷爷/阿爷/爷 奶奶/嫲嫲/阿嫲/嫲 外公/姥爷/公公 外婆/姥姥/婆婆 哥哥/哥/阿哥/大佬 姐姐/姐/家姐 弟弟/弟/细佬 妹妹/妹/阿妹/细妹 儿子/仔 女儿/女 孙子/孙 孙女 叔叔 伯伯/大爷 阿姨 舅舅/舅父 医生/大夫 护士/姑娘 老师 治疗师 警察 司机 男
春 夏 秋 冬
高 低/矮
左 右
买 卖
开/打开 关/关上/闩/闩埋/熄
大 小/细
多 少
上/上面/上边 下/下面/下边/下底/底下/底/落 前/前面/前边 后/后面/后边 里/里面/里边/里头/入面 外/外面/外边/出面 旁/旁边/边上/侧边/隔篱/隔离
这里/这儿/呢度 那里/那儿/嗰度/哪/哪里/哪儿/边度/边处/喺边/喺边度/系边/系边度
热/烫 冷/凉/冻
快/赶快/赶紧/快点/快啲/快要/就快/就嚟 慢
来/嚟 去
进/入 出
长 短
远 近
新 旧
轻 重
干 湿
胖/肥 瘦
好 坏/差 难
咸 淡 甜 酸 辣 苦
贵 便宜/平
喜欢/爱/钟意/中意 讨厌/憎
高兴/开心 难过/伤心
哭/喊 笑
穿/着 脱/除
推 拉
站/企 坐/搭/乘 躺
睡/瞓 醒
黑 白 红 绿 蓝 黄
`;

/** The same for times, which may also stand elsewhere in the sentence: "in the morning I …", "I … in the morning". */
export const TIMES = `
早/早上/早晨/朝早/朝/上午/上昼 中午/午/晏昼/晏 下午/下昼 晚/晚上/夜晚/夜/半夜
每天/每日/日日/天天/每 今天/今日/今 明天/明日/明/听日/听 昨天/昨日/昨/寻日/寻/琴日/琴/噚日/噚 后天/后日 前天/前日
星期一/礼拜一/周一 星期二/礼拜二/周二 星期三/礼拜三/周三 星期四/礼拜四/周四 星期五/礼拜五/周五 星期六/礼拜六/周六 星期天/星期日/礼拜天/礼拜日/周日 周末
`;

/** Of one sense, though neither a name nor written alike. */
export const SYNONYMS =
  "旅游/旅行 忘/忘了/忘记 星期/礼拜/周 边个/谁 点解/为什么 多少/几多 几点/几点钟/几时/什么时候 做/煮 超市/超级市场 很多/好多 一齐/一起/一块 时候/时/嗰阵/嗰时/果阵/果时 攞/拎/拿/用 水果/生果 说/讲/说话/讲嘢 小心/当心 看见/看到/见到/听见/听到 觉得/感觉 漂亮/好看 自行车/单车 电扇/风扇 的士/出租车/计程车/taxi " +
  "小时/钟头 遍/次/回/趟 叫/让/令 休息/歇/唞/抖 怕/害怕/惊 力气/力/劲 记/写 口渴/颈渴/渴 房间/屋 最近/近排/近来 总/一直/总是/老是/成日 起床/起身 叉/充 钱/款 一边/一路 出门/出街/出门口 好久/好耐 看着/对着/望住/对住/睇住 多谢/谢谢/好多谢 点呀/点样/怎么样/怎样 刚/刚刚/刚才/啱啱/头先";

/** How much so: a little more or less makes no other sentence. */
const DEGREES =
  "很 真 太 挺 蛮 非常 特别 十分 比较 更 最 几 咁 真系 实在 有点 有些 有啲 少少 少许 一点点 得很 得滞 到死 多了 光了";

/** Who asks for something may do so more or less politely, and for themselves. */
const POLITE_WORDS =
  "请 请问 麻烦 麻烦你 劳驾 拜托 你好 我 俺 咱 我们 咱们 我哋 我地 给 畀 俾 帮 替 代 为 来 去 嚟 过来 过去 不如 一起 一齐 今天 今日 今";

export const DENIALS = "不/别/甭/勿/唔/莫/不要/不用/唔好/唔使 没/未/冇/无";

/** Words with one of these characters that deny nothing. */
export const NO_DENIALS = "不过 不但 不仅 不光 不管 不论 差不多 别人 分别 不好意思 唔该";

/** Words that change nothing where they are left out, added or put for one another. */
export const SMALL_WORDS =
  "了 啦 喇 嘞 啊 呀 吗 嘛 呢 吧 哦 喔 噢 哟 呗 咯 喽 啰 囉 㗎 嘎 吖 啫 喎 噃 咋 么 嗯 呃 诶 额 唉 哎 欸 " +
  "的 地 得 嘅 之 着 过 咗 紧 住 晒 埋 返 下 一下 吓 儿 子 边 间 钟 点 分 以 上 上面 里 里面 入面 度 处 " +
  "就 都 也 亦 还 仲 又 才 再 先 至 先至 便 可 然后 跟住 所以 但是 但系 已经 其实 正在 真的 就是 一直 一共 总共 马上 现在 而家 依家 " +
  "在 喺 到 进 于 是 系 有 会 要 能 可以 和 跟 同 同埋 这 那 呢 嗰 些 啲 们 你 自己 唔该 完 钟头 一会儿 一会 会儿 一阵 一阵间 阵 " +
  `${DEGREES} ${POLITE_WORDS}`;

/** After these a measure word stands. */
export const POINTING_WORDS = "这 那 呢 嗰 几 每";

/** Small only after a number or a pointing word, or before a thing: 碗 isn't in 洗碗. */
export const MEASURES =
  "个 种 只 条 张 件 把 双 块 杯 碗 盏 部 架 对 本 支 枝 瓶 位 场 台 辆 粒 颗 份 顿 套 盒 包 碟 煲 片 朵 棵 座 匹 顶 元 蚊 号 日 副 根 床 盘 首 句 段 餐 笔";

/** What a listener can't tell apart, or would say either way. */
export const SAME_WORDS =
  "没有/没 冇/没 无/没 它/他 她/他 佢/他 渠/他 您/你 两/二 既/嘅 d/啲 乜嘢/什么 乜野/什么 咩嘢/什么 咩野/什么 乜/什么 咩/什么 仲/重 抖/唞 块钱/块 lift/𨋢 番茄/西红柿 上便/上面 下便/下面 前便/前面 后便/后面 入便/入面 出便/出面 食/吃 饮/喝 睇/看 多一次/一次 多一遍/一遍";
