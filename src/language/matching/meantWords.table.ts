import type { TrainingLanguage } from "@/core";

/**
 * The small words that people say around a name, by kind: the rules about a whole answer are patterns over these kinds. In
 * Cantonese both tables count, since recognizers also write it down as Mandarin.
 */
const MANDARIN = {
  /** Hesitation. */
  hesitation:
    "嗯 呃 额 恩 啊 阿 哦 噢 喔 唉 哎 诶 欸 咦 哈 呵 嘿 喂 呀 哇 哟 呦 唔 嗨 哼 呣 嘶 啧 哎呀 哎哟 哎呦 哈哈 呵呵",
  /** Closes what was said. */
  closing: "了 呗 呢 啦 喽 咯 哩 罢了 而已 没跑 没跑了 没跑儿 来的 来着 才对 就对了 就是了 没错",
  /** Only supposes what stands before it. */
  provided: "的话",
  /** Words that name nothing. */
  filler:
    "它 大家 自己 那张 那件 那种 那 那个 这些 那些 那里 那儿 这边 那边 那样 那么 此 有没有 还有没有 来 去 不过 但是 但 可是 可 然后 所以 因为 以前 以后 后来 先 " +
    "后 不怎么样 不咋样 不咋地 明摆着 不明摆着 不听话 不听使唤 成了 行了 好了 算我的 行 对 对了 对对 是的 不错 正确 错不了 对不对 好不好 行不行 不用 不必 不好意思 对不起 抱歉 不一定 不管 不论 不急 不难 谢谢 谢谢你 感谢 " +
    "多谢 辛苦 辛苦了 辛苦你了 麻烦你 麻烦你了 拜托 你好 您好 再见 好的 没事 没问题 不要紧 要不 要不然 不然 不仅 不光 不但 不止 心里 心里头 嘴上 一下 一点 一点儿 " +
    "一样 一起 一些 一边 一会 一会儿 一时 一种 第一 个 只 条 张 件 部 架 辆 本 支 双 粒 颗 根 匹 座 朵 片 块 串 盒 位 种 样 些 间 棵 株 艘 幅 套 顶 枚 " +
    "盏 副",
  /** Another person, whose answer it would be. */
  others: "他 她 他们 她们 人家 别人",
  /** Another time: "the last one was a …". */
  elsewhere:
    "上一题 前一题 上回 上次 上一个 上一张 前一个 前一张 刚才那个 刚才那张 昨天那个 昨天那张 刚刚那个 刚刚那张 下一张 下一个",
  /** Done, or being done. */
  aspect: "着 过",
  /** How surely or how much. */
  manner:
    "有 能 可以 可能 应该 应当 会 会不会 得 有点 有点儿 才 还 又 再 很 太 真 最 好 更 挺 蛮 比较 非常 特别 十分 真的 大概 大约 也许 或许 估计 恐怕 一定 当然 " +
    "明明 分明 确实 的确 绝对 果然 其实 毕竟 反正 总之 已经 一直 总是 常常 经常 没准 没准儿 六成 七成 八成 九成 十成 十有八九 十成九 十居其九 多半 说不定 保不齐 " +
    "保不准 搞不好 弄不好 有时 有时候 只 只有 光 好像 似乎 差不多 完全 根本 实在 几",
  /** A guess. */
  guess: "吧",
  /** Turns a statement into a question. */
  asks: "吗 么",
  /** Makes a description of what stands before it. */
  of: "的",
  /** Says what something is. */
  is: "是 就是 又是 叫 叫做 叫作 算 算是 称为 等于 是不是 是否 原来 不就是 不就 不正是 变成 改成 怎么又是 怎么还是 怎么老是",
  /** Says or thinks it. */
  thinks: "觉得 认为 感觉 猜 选 投 改 改答 改说 改选 改口 换 换成",
  /** Likens it to something. */
  like: "像 似 如 类似",
  /** Says how it differs from something. */
  than: "比 大过 小过 高过 长过 重过 不如 没有比 只认得 只认识 只会 只记得 只知道",
  /** Relates it to something. */
  with: "在 到 给 和 用 用来 拿 拿来 从 向 往 被 为 为了 替 以及 或 或者",
  /** A place at something. */
  place: "旁边 边上 左边 右边 另一边 上面 下面 里面 外面 前面 后面 里头 上头 对面 中间 里 上 下",
  /** Denies what follows, or what was said. */
  no: "不 别 甭 非 并非 并不 绝不 绝非 不再 不可能 未必 不见得",
  /** Says that there is none, or that it was a mistake. */
  none:
    "没 没有 未 收回 取消 划掉 删 删掉 删了 划了 去掉 擦掉 排除 还以为 本来以为 差点 差点儿 差一点 差一点儿 哪来的 哪里来的 哪门子 " +
    "不一定是 算不上 称不上 谈不上",
  /** Takes a thing for what it isn't: "said it as a …". */
  mistaken: "成 误以为 看成 认成 当成 当",
  /** Denies, but not in a guess: "it couldn't be a bowl, could it?". */
  hardly: "不会是 不会就是 该不会是 不至于是",
  /** Makes a denial a confirmation: "what is it if not a bowl?". */
  surely: "难道 莫非 除非 要不是 若不是",
  /** Only supposes it. */
  if: "如果 要是 假如 若是 倘若 万一 早知 早知道 但凡 只要 哪怕 即使 就算 希望 但愿",
  /** Takes back what was said. */
  wrong:
    "不对 错 错了 说错 说错了 讲错 讲错了 搞错 搞错了 弄错 弄错了 看错 看错了 认错 认错了 记错 记错了 叫错 叫错了 乱了 说岔 说岔了 说串 说串了 不是不是 走眼 看走眼 说漏嘴 " +
    "口误 更正 才怪 胡说 瞎说 乱说 说笑 开玩笑 差远了 差得远 就好了 倒好了 才好 当我没说 不同意 不对劲 不太对 不大对 不妥 怪怪的 对不上 不会吧 不能吧 不是吧 作废 " +
    "不算数 不作数 不计 免谈 出局 排除 有鬼 见鬼 跟你姓 倒着写 不合适 不相干 胡扯 瞎扯 扯淡 废话 骗人 骗你的 逗你 逗你的 就怪了 就奇怪了 才奇怪",
  /** Asks. */
  what: "什么事 啥事 什么 啥 哪个 谁 多少 什么样 为什么",
  /** Doubts what follows: "how could this be a bowl?" */
  doubt: "怎么 怎样 哪 哪里 哪儿 岂",
  /** About knowing and remembering. */
  mind:
    "信 相信 认得 认 记 记性 记忆 想想 想想看 想一想 想一下 想起 想起来 想到 想出来 说说 说出 说出来 说起来 讲出来 懂 明白 清 看 看看 看一看 看一下 看清 看出来 " +
    "看起来 看上去 看见 看到 见 见过 听 听说 听见 猜猜 名字 名称 名儿 名 东西 玩意 玩意儿 嘴边 嘴 话 词 字 难 熟悉 熟 面熟 眼熟 印象 脑子 反应 卡 卡住 突然 " +
    "忽然 等 等等 等一下 等一等 等会 等会儿 稍等 帮 帮帮 提示 提醒 告诉 问 试 试试 答 回答 办法 意思 跳过 放弃 算了 出来 出 起来 起 上来 到底 究竟",
  /** Has somebody do something. */
  lets: "让 请 教 引",
  /** Says that there is no answer. */
  forgot:
    "不会读 不会念 读不出 读不出来 读不来 念不出 念不出来 忘 忘了 忘记 忘记了 忘掉 忘光 想不起 想不起来 想不到 想不出 想不出来 说不出 说不出来 说不上来 说不上 叫不出 叫不上 叫不上来 答不出 答不上来 认不出 认不出来 记不得 " +
    "记不起 记不起来 记不清",
  /** Stands for some other thing. */
  unknown: "别的 其他 其它 别人 另外",
  /** The learner. */
  self: "我 我们 咱 咱们 俺",
  /** Who is spoken to. */
  you: "你 您 你们",
  /** What is asked for now. */
  this: "这 这么 这个 这张 这里 这儿 这种 这样 现在 图 图上 图里 图片",
  /** Said or seen before. */
  earlier: "刚才 刚刚",
  /** Has nothing to do with it. */
  unrelated: "没关系 没有关系",
  /** Takes a thing, and does something with it. */
  takes: "把 将 管",
  /** "Whatever it is, …": takes the question out of a question word. */
  also: "都 也",
  /** "If so, then …" */
  thus: "就",
  /** Wants. */
  wants: "要",
  /** Doesn't want. */
  refuses: "不要",
  /** "…, as everybody knows." */
  known: "嘛",
  /** "Apart from …" */
  apart: "除了",
  /** Says. */
  says: "说 讲",
  /** Believes, perhaps wrongly. */
  believes: "以为",
  /** Bets. */
  bets: "赌 打赌",
  /** Knows for sure. */
  knows: "知道 早知道了 早就知道 晓得 认识 识 记得 肯定 确定 清楚",
  /** Would like. */
  wishes: "想 想要",
  /** "…, it's all …" */
  alsoIs: "都是 也是",
  /** Sets a thing against another. */
  compared: "跟 与",
  /** "Even a …" */
  even: "连",
  /** "Who says that …?" */
  whoSays: "谁说 谁讲",
} as const;

export type SmallWordKind = keyof typeof MANDARIN;

const CANTONESE: Readonly<Partial<Record<SmallWordKind, string>>> = {
  hesitation: "吖 嘩 嗱 咿 哎吔 哎唷 吓 嗄 唔唔",
  closing:
    "喇 嘞 囉 囖 喎 噃 啫 嗻 咋 㗎 㗎喇 架 架喇 嘎 嚟嘅 嚟㗎 嚟架 嚟嘎 嚟㗎喇 先啱 至啱 冇得拗 冇得彈 就啱 冇錯 無錯 添",
  filler:
    "嗰張 呢 嗰個 嗰啲 呢隻 嗰隻 呢件 嗰件 嗰樣 呢度 嗰度 呢種 嗰種 嗰 啲 有冇 嚟 但係 之後 仲有冇 唔聽話 唔聽使 得未 好未 啱未 噉 之前 啱 啱呀 唔錯 唔該 唔該晒 多謝 多謝晒 " +
    "辛苦晒 麻煩晒 早晨 拜拜 啱唔啱 對唔對 好唔好 得唔得 得 唔使 唔駛 唔好意思 對唔住 唔緊要 算我嘅 個心 心入面 個口 把口 唔一定 唔理 唔急 唔難 冇事 冇問題 一陣 " +
    "一陣間 一齊 一啲 下 嚿 枝 即 晒 埋 住",
  others: "佢 佢哋 人哋",
  provided: "嘅話",
  elsewhere: "上一題 前一題 上次 上次嗰張 上次嗰個 上一張 前一張 頭先嗰張 頭先嗰個 啱啱嗰張 啱啱嗰個 下一張",
  aspect: "咗 緊 過",
  manner: "會 咪 梗 仲 仲有 先至 幾 話唔定 講唔定 唔定 搞唔好 分分鐘 真係 好似 差唔多 多數 成日 時時",
  guess: "啩 掛 卦",
  asks: "咩 㗎咩",
  of: "嘅 既",
  is: "係 叫佢做 即係 就係 咪係 咪就係 咪即係 唔就係 係咪 係唔係 原來係 定係 定 算係 梗係 實係 又係 明明係 仲唔係 點解又係",
  thinks: "覺得 揀 改 改答 改做 轉做 改咗做 轉咗做",
  like: "似",
  than: "比 大過 細過 高過 長過 重過 多過 淨係識 淨係記得 淨係知 只識",
  with: "喺 畀 俾 同埋 攞 攞嚟 用嚟 由",
  place: "隔籬 側邊 左邊 右邊 上邊 下邊 入面 出面 前邊 後邊 度 裏面",
  no: "唔 未必 唔見得 並唔 唔再 冇可能 唔可能",
  none: "冇 無 收返 收埋 劃咗 刪 刪咗 刪走 剔走 仲以為 原本以為 差啲 爭啲 邊度嚟嘅 唔一定係 算唔上",
  mistaken: "咗做 睇咗做 當咗做 當咗 當咗係 講做 讀做",
  hardly: "唔會係 唔會就係 ",
  surely: "唔通 要唔係 如果唔係",
  if: "如果係 若果 假如 早知",
  wrong:
    "唔啱 唔對 錯咗 唔係唔係 亂晒 亂咗 走眼 睇走眼 講漏嘴 講錯 講錯咗 搞錯 搞錯咗 睇錯 睇錯咗 記錯 記錯咗 叫錯 叫錯咗 認錯咗 先奇 亂講 講笑 差得遠 就好喇 唔多啱 唔係好啱 " +
    "唔係幾啱 唔太啱 唔妥 怪怪哋 對唔上 唔會啩 唔係啩 冇可能啩 唔計 唔計數 唔算數 唔作數 唔關事 唔啱嘴 見鬼 當我冇講 先怪 至怪 至奇 就奇 就奇喇 傻啦 痴線 黐線 呃你㗎",
  what: "乜事 咩事 乜 乜嘢 乜野 咩嘢 咩話 邊個 幾多 邊樣",
  doubt: "邊 邊度 點 點樣 點解",
  mind: "識得 諗 諗諗 諗下 諗一諗 諗起 諗到 記起 講出 講出嚟 睇 睇下 睇睇 睇清 睇到 見到 估下 嘢 野 個名 口邊 等陣 等我 畀我 試下 面善 熟口熟面 出嚟 明",
  forgot:
    "讀唔出 讀唔到 唔識唸 唔記得 唔記得咗 忘記咗 唔知 唔知道 諗唔起 諗唔到 講唔出 講唔出嚟 講唔到 叫唔出 答唔到 認唔到 認唔出 記唔起",
  unknown: "第二樣 第二個 第啲",
  self: "我哋",
  you: "你哋",
  this: "呢個 呢張 呢樣 呢啲 而家 依家 咁 咁樣 幅圖 張圖",
  earlier: "頭先 啱啱",
  unrelated: "冇關係",
  also: "亦",
  refuses: "唔要",
  known: "吖嘛",
  apart: "除咗",
  says: "話 講",
  believes: "估",
  knows: "知 識 一早知",
  wishes: "諗住",
  alsoIs: "都係 亦係",
  compared: "同",
  whoSays: "邊個話 邊個講",
};

export const SMALL_WORD_KINDS = Object.keys(MANDARIN) as SmallWordKind[];

/** Each word with its kind. Where a word stands twice, the last one counts. */
export function listSmallWords(lang: TrainingLanguage): [word: string, kind: SmallWordKind][] {
  const tables = lang === "cantonese" ? [MANDARIN, CANTONESE] : [MANDARIN];
  return tables.flatMap((table) =>
    Object.entries(table).flatMap(([kind, words]) =>
      words.split(" ").map((word): [string, SmallWordKind] => [word, kind as SmallWordKind]),
    ),
  );
}
