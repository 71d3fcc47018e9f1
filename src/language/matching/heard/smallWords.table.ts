import type { TrainingLanguage } from "@/core";

/**
 * The small words that people say around a name, by what they do to it. A new way of speaking mostly needs its words here, and
 * no new rule. Of two words that fit the longer one counts, so a phrase can be an exception: 不 denies, 不用说 doesn't. What
 * its words say already needs no place of its own: 这个 is 这 and 个. In Cantonese both tables count, since recognizers also
 * write it down as Mandarin.
 */
const MANDARIN = {
  hesitation:
    "嗯 呃 额 恩 啊 阿 哦 噢 喔 唉 哎 诶 欸 咦 哈 呵 嘿 喂 呀 哇 哟 呦 唔 嗨 哼 呣 嘶 啧 咳 咳咳 噻 那什么 那个什么 这个什么 那个啥",
  /** Closes what was said or says that it is done. */
  closing: "了 呗 呢 啦 喽 咯 哩 罢了 而已 来的 来着 就是了 没错 着 过",
  /** Says which of two names is the right one. */
  affirms: "才对 就对了",
  /** Offers another answer. */
  or: "还是 或者 或",
  guess: "吧",
  /** Turns a statement into a question. */
  asks: "吗 么 嘛 对吗 对吧 是吧 是吗 不是吗 行吗",
  /** Said to somebody, who is no answer. */
  greets: "谢谢 谢谢你 谢谢您 感谢 多谢 辛苦 辛苦了 辛苦你了 麻烦你 麻烦您 拜托 你好 您好 再见",
  /** The learner. */
  self: "我 我们 咱 咱们 俺",
  /** Changes nothing. */
  filler:
    "你 您 你们 它 大家 自己 这 这么 这里 这儿 这边 那 那里 那儿 那边 那么 此 现在 图 图上 图里 " +
    "个 只 条 张 件 部 架 辆 本 支 双 粒 颗 根 匹 座 朵 片 块 串 盒 位 种 样 些 间 棵 株 艘 幅 套 顶 枚 盏 副 把 第一 几 一下 一点 一点儿 一样 一起 一些 一边 一会 一会儿 一时 一种 一次 一遍 " +
    "有 有没有 能 可以 应该 应当 会 会不会 得 有点 有点儿 才 还 又 再 很 太 真 最 好 更 挺 蛮 比较 非常 特别 十分 真的 大概 大约 也许 或许 估计 恐怕 一定 当然 明明 分明 确实 的确 " +
    "绝对 果然 其实 毕竟 反正 总之 已经 一直 总是 常常 经常 没准 没准儿 八成 九成 十成 多半 说不定 保不齐 保不准 搞不好 弄不好 有时 有时候 光 似乎 差不多 完全 实在 难道 莫非 " +
    "来 去 不过 但是 但 可是 可 然后 所以 因为 以前 以后 先 后 行 行了 对 对了 是的 不错 正确 错不了 不会错 不用 不用说 不必 不好意思 对不起 抱歉 不一定 不管 不论 不急 不难 好了 好的 " +
    "没有了 没了 不见了 找不到了 没熟 听话 没事 没问题 没关系 没有关系 不要紧 要不 要不然 不然 不仅 不光 不但 不止 心里 心里头 嘴上 都 也 就 要 连 让 请 教 将 管 另外 家里 好吃 好喝 很好吃 别急 别看 别笑 别吵 别听 不要看 不要笑 不要吵 别催 别催我 别说我 我家没有 不瞒你说 " +
    "没说错 没猜错 没记错 没看错 没骗你 不骗你 跟你说 跟你讲 跟您说 告诉你 怎么看 怎么说都 左看右看 有点忘了 差点忘了 谁不知道 谁不认识 可惜 不肯定 不太肯定 不敢肯定 不是很肯定 不确定 不太确定 不是很确定 肯定 确定",
  /** Stands for some other thing. */
  unknown: "别的 其他 其它 马上",
  of: "的",
  /** Says what something is. */
  is: "别跟我说这不是 如果这都不是 这都不是 是 好像是 是不是 是否 就是 又是 叫 叫做 叫作 算 算是 原来 不就是 不就 不正是 可不就是 变成 觉得 认为 感觉 猜 选 投 改 改答 改说 改选 改口 换 换成 都是 也是",
  /** What follows is beside the answer: another place, time or person, or only like it. It counts if nothing else was said. */
  beside:
    "他 她 他们 她们 人家 上一题 前一题 上回 上次 上一个 上一张 前一个 前一张 刚才 刚刚 昨天 下一张 下一个 那个是 那张是 那是 像 似 如 类似 " +
    "旁边 边上 左边 右边 另一边 上面 下面 里面 外面 前面 后面 里头 上头 对面 中间 里 上 下 在 到 给 和 拿 拿来 从 向 往 被 为 为了 替 以及",
  /** What follows is set against the answer, or only supposed. */
  apart:
    "比 不如 跟 与 除了 以为 误以为 看成 认成 当成 说成 那个才是 那张才是 如果 要是 假如 若是 倘若 万一 早知 早知道 哪怕 即使 就算 希望 但愿",
  /** Denies what follows, or what was said. Straight before a thing it only takes back: "no, a cup". */
  no: "不 别 甭 非 并非 并不 绝不 绝非 不再 不可能 未必 不见得",
  /** Says that there is none. */
  none: "没 没有 未 不要 哪来的 哪里来的 哪门子 算不上 称不上 谈不上 取消 划掉 删掉 去掉 擦掉 排除",
  /** Denies, but not in a guess: "it couldn't be a bowl, could it?" */
  hardly: "不会是 不会就是 该不会是 不至于是",
  /** Asks, and so doubts what follows: "how could this be a bowl?" */
  doubt: "什么 什么事 啥 啥事 哪个 谁 几点 第几 多少 什么样 为什么 怎么 怎样 哪 哪里 哪儿 岂",
  /** Takes back what was said. */
  wrong:
    "不不 不不不 你逗我 骗你的 重新说 重说 不同意 全错 全错了 都错了 没这么 不对 错 说错 讲错 搞错 弄错 看错 认错 记错 叫错 乱了 说岔了 说串了 不是不是 不是是 口误 更正 才怪 胡说 瞎说 乱说 " +
    "开玩笑 差远了 差得远 就好了 不对劲 不太对 不大对 对不上 不会吧 不能吧 不是吧 不算 这是上一个 这是上一题 这是刚才 那是上一个 那是刚才",
  /** About knowing, seeing and saying: denied, it says that there is no answer. */
  mind:
    "念 读 数 弄 搞 开始 发音 干什么 大声 大声点 大点声 下一句 上一句 说慢 说慢点 慢点说 慢慢说 信 相信 认得 认 识 知道 晓得 记 记得 记性 记忆 想 想要 想想看 想一想 想一下 想起来 想到 说 讲 说出来 懂 明白 清 清楚 说法 看 看看 看一看 看一下 " +
    "看上去 看见 看到 见 见过 听 听见 猜猜 名称 名儿 名 东西 玩意 玩意儿 嘴边 嘴 话 词 字 难 熟悉 熟 面熟 眼熟 印象 脑子 反应 卡 卡住 突然 忽然 等 等一下 等一等 等会 " +
    "等会儿 稍等 帮 提示 提醒 告诉 问 试 答 回答 答案 办法 意思 跳过 放弃 算了 出来 出 起来 起 上来 到底 究竟",
  /** Says that there is no answer. */
  forgot:
    "什么来着 啥来着 不知道 不会说 不会读 不会念 读不出 读不出来 念不出 念不出来 忘 忘掉 想不起 想不起来 想不到 想不出 想不出来 说不出 说不出来 说不上来 说不上 叫不出 叫不上来 答不出 答不上来 认不出 " +
    "认不出来 记不得 记不起 记不起来 记不清 说不清 说不清楚 说不好",
} as const;

export type SmallWordKind = keyof typeof MANDARIN;

const CANTONESE: Readonly<Partial<Record<SmallWordKind, string>>> = {
  hesitation: "嗰個咩 嗰個乜 吖 嘩 嗱 咿 哎吔 哎唷 吓 嗄 唔唔",
  closing: "喇 嘞 囉 囖 喎 噃 啫 嗻 咋 㗎 架 嘎 嚟嘅 嚟㗎 嚟架 嚟嘎 冇錯 無錯 添 咗 緊",
  affirms: "先啱 至啱 就啱 先真 至真 就真",
  or: "定係 定",
  guess: "啩 掛 卦",
  asks: "咩 唔係咩 啱嘛 啱未",
  greets: "唔該 唔該晒 多謝晒 辛苦晒 麻煩晒 早晨 拜拜",
  self: "我哋",
  filler:
    "你哋 呢 呢度 嗰 嗰度 啲 而家 依家 咁 噉 嚿 枝 下 即 晒 埋 住 " +
    "有冇 仲有冇 嚟 但係 之後 之前 得未 好未 啱 啱呀 唔錯 唔使 唔使講 唔駛 唔好意思 對唔住 唔緊要 個心 心入面 個口 把口 唔一定 唔理 唔急 唔難 冇咗 冇晒 唔見咗 搵唔到喇 聽話 冇事 冇問題 冇關係 一陣 一齊 一啲 " +
    "咪 梗 仲 先至 話唔定 講唔定 唔定 搞唔好 分分鐘 呢邊 嗰邊 真係 差唔多 多數 成日 時時 唔通 亦 好食 好飲 好好食 好好飲 唔好催 唔好睇 唔好望 唔好笑 唔好嘈 唔好講 唔好聽 咪睇 咪望 咪笑 咪嘈 咪講 冇講錯 冇估錯 冇記錯 冇呃你 同你講 話你知 點睇 左睇右睇 我屋企冇 有啲唔記得 差啲唔記得 邊個唔知 邊個唔識 邊有人唔識 唔肯定 唔太肯定 唔係好肯定 唔敢肯定 唔係好確定",
  unknown: "第二樣 第二個 第啲 着",
  of: "嘅 既",
  is: "唔好同我講唔係 如果呢個都唔係 呢個都唔係 係 好似係 係咪 係唔係 叫佢做 即係 就係 咪係 咪就係 咪即係 唔就係 梗係 實係 又係 明明係 仲唔係 揀 改做 轉做 改咗做 轉咗做 都係 亦係",
  beside:
    "佢 佢哋 人哋 頭先 啱啱 尋日 嗰個係 嗰張係 喺 畀 俾 同埋 攞 由 隔籬 側邊 上邊 下邊 入面 出面 前邊 後邊 度",
  apart:
    "大過 細過 高過 長過 重過 多過 同 睇咗做 當咗 當咗係 當咗做 講咗做 嗰個先係 嗰張先係 如果係 若果 除咗 原本以為",
  no: "唔 唔多 唔見得 並唔 唔再 冇可能 唔可能",
  none: "冇 無 唔要 邊度嚟嘅 算唔上 劃咗 刪咗",
  hardly: "唔會係 唔會就係",
  doubt: "乜事 咩事 幾點 幾時 第幾 乜 乜嘢 乜野 咩嘢 邊個 幾多 邊樣 邊 邊度 點 點樣 點解",
  wrong:
    "你玩我 呃你㗎 重新講 講過 唔同意 寫錯咗 冇咁 有鬼 唔啱 唔對 唔係唔係 唔係係 亂晒 亂咗 睇錯 先奇 亂講 講笑 就好喇 唔多啱 唔係好啱 唔係幾啱 唔太啱 對唔上 唔會啩 唔係啩 冇可能啩 " +
    "唔計 唔算 唔算數 收返 至奇 呢個係上一題 呢個係頭先 嗰個係上一題 嗰個係頭先",
  mind: "講慢 慢慢講 慢啲講 多次 多一次 做咩 識得 諗 諗下 諗吓 諗一諗 諗到 講出嚟 睇 睇下 睇睇 睇到 見到 估 估下 嘢 野 口邊 等陣 畀我 試下 面善 熟口熟面 出嚟 明 知 諗住",
  forgot:
    "咩話 乜話 聽唔明 唔知 唔知道 唔識講 唔識讀 讀唔出 讀唔到 唔記得 諗唔起 諗唔到 講唔出 講唔出嚟 講唔到 講唔清楚 叫唔出 答唔到 認唔到 認唔出 記唔起",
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
