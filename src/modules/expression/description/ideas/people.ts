import type { Idea } from "./types";

/** Any of these is the one meant. */
export const either = (...ideas: readonly Idea[]): Idea => [
  ideas.map(([mandarin]) => mandarin).join(" "),
  ideas.map(([, cantonese]) => cantonese).join(" "),
  "who",
];

// The drawings don't tell a father from an uncle or a shop assistant: each says what comes first.
export const MAN: Idea = [
  "男 先生 叔 爸 哥 弟 儿子 小伙 年轻人 青年 师傅 丈夫 老公",
  "男 先生 叔 爸 老豆 哥 細佬 後生 師傅 老公 靚仔",
  "who",
];
export const WOMAN: Idea = [
  "女 妈 阿姨 嫂 姐 妹 姑娘 太太 媳妇 老婆 妻子 年轻人",
  "女 媽 姨 姐 妹 師奶 太太 阿嬸 老婆",
  "who",
];
export const GRANDPA: Idea = [
  "爷 外公 公公 老头 老伯 大伯 伯伯 老人 老年人 老先生 老汉 师傅 叔 爸 男的 男人 男士",
  "伯 公公 阿公 外公 爺 老人家 老先生 叔 老豆 爸 男人",
  "who",
];
export const GRANDMA: Idea = [
  "奶奶 婆 姥姥 老太 大妈 大娘 老人 老年人 阿姨 妈 女的 女人 女士 妇女",
  "婆 嫲 奶奶 老人家 老太 阿嬸 媽 女人",
  "who",
];
export const BOY: Idea = [
  "男 小孩 孩子 娃 小朋友 弟 哥 儿子 孙子 小伙 学生",
  "男 細路 細蚊仔 小朋友 仔仔 細佬 弟 哥 個仔 孫 靚仔 學生",
  "who",
];
export const GIRL: Idea = [
  "女 小孩 孩子 娃 小朋友 姑娘 妹 姐 丫头 学生",
  "女 細路 細蚊仔 小朋友 妹 姐 囡 孫 學生",
  "who",
];
export const CHILDREN: Idea = [
  "孩 娃 小朋友 弟 妹 儿子 女儿 孙 学生",
  "細路 細蚊仔 小朋友 男仔 女仔 弟 妹 哥 個仔 個女 孫 學生",
  "who",
];
export const MOTHER: Idea = ["妈 母 大人 阿姨 女的 女人 女士", "媽 大人 姨 女人", "who"];
export const DAUGHTER: Idea = [
  "女儿 闺女 女孩 小孩 孩子 小朋友 小姑娘 孙女 丫头 母女 父女",
  "個女 女仔 囡 細路 小朋友 妹 孫 母女 兩母女 兩父女",
  "who",
];
/** For each of two: whoever speaks of two has told of both. */
export const ONE_OF_TWO: Idea = [
  "两个人 两人 俩 两口 夫妻 夫妇 一对 一男一女",
  "兩個人 兩人 兩公婆 兩婆孫 兩爺孫 兩公孫 夫妻 夫婦 一對",
  "who",
];
export const COUPLE: Idea = either(MAN, WOMAN, ONE_OF_TWO);
export const ELDERS: Idea = either(GRANDPA, GRANDMA, ["两口", "兩公婆 兩老"]);
export const FAMILY: Idea = [
  "一家 大家子 全家 家人 家里人 亲人 父母 爸 妈 爷 奶奶 大人 孩 儿子 女儿 孙",
  "一家 大家人 全家 成家 屋企人 家人 爸 老豆 媽 爺 公公 嫲 婆 大人 細路 細蚊仔 個仔 個女 孫",
  "who",
];
export const DOCTOR: Idea = ["医生 大夫 护士", "醫生 護士 姑娘", "who"];
