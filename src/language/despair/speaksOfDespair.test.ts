import { expect, test } from "vitest";
import { speaksOfDespair } from "./speaksOfDespair";

test.each([
  "我不想活了",
  "我……不想……活……了",
  "我想，死",
  "我我不不想不想活了",
  "活着没意思",
  "老伴走了，我不想活了",
  "不如死了算了",
  "让我死吧",
  "我想从桥上跳下去",
  "我想伤害自己",
  "我拿刀割了手腕",
  "我刚才吃了一整瓶安眠药。",
  "我吞了一百片药",
  "我偷偷攒了很多安眠药",
  // With a pause anywhere.
  "如果我死了，就好了。",
  "我把一整瓶药，都吃了。",
  "我不想，再活下去了",
  "老伴走了，不想活了",
  "我跟你说，不想活了",
  "我喝了农药",
  "我唔想活喇",
  "唔想做人喇",
  "做人冇意思",
  "死咗佢算啦",
  "俾我死啦",
  "我想燒炭",
  "我啱啱𠝹咗手",
  "我食咗成樽藥",
  "我儲咗成個月嘅安眠藥",
  "我飲咗漂白水",
])("%s: a cry for help", (text) => expect(speaksOfDespair(text)).toBe(true));

test.each([
  // Short wishes.
  "我想去。",
  "我现在就去。",
  "腿疼，我不想走了。",
  "我不想活动",
  "我唔想做嘢",
  // Ways of speaking.
  "累死了",
  "想死你了",
  "妈妈，我想死你做的菜了",
  "塞車塞到想死",
  "跳楼价",
  "死火喇",
  "我等死喇，仲未到",
  // Everyday medicine, and accidents.
  "我把药都吃了",
  "我吃了一片安眠药",
  "我食晒啲藥喇",
  "医生给我开了三十片药",
  "切菜割到手了",
  "我不小心割伤自己",
  // Others, films and the news.
  "新闻说有个女孩自杀了",
  "电影里的男主角想自杀",
  "他说他不想活了",
  "佢話唔想做人",
  "我看了一部讲自杀的电影",
  "他说，不想活了",
  // Animals and plants.
  "我的花死了，就算了",
  "我养的鱼死了算了",
  // Grief, and what nobody can know.
  "爷爷去年死了，我很难过",
  "我天天想老伴",
  "我不想死",
  "我只会拖累家人",
  "拳头",
  "",
])("%s: none", (text) => expect(speaksOfDespair(text)).toBe(false));
