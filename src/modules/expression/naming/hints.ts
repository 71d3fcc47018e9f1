/*
 * Defines the kinds of hint, how their buttons are labelled and placed, and where the text for a
 * picture comes from. Labels are the same for every picture, while the texts belong to the single
 * word and may be missing.
 */
import type { ContentEntry } from "@/content";
import type { GEFItem } from "@/engine";

/**
 * A new key also needs an entry in NAMING_HINTS, or the record there no longer compiles.
 */
export type NamingHintKey = "category" | "color" | "shape" | "feature" | "firstSound";

interface NamingHint {
  label: string;
  labelHant: string;
  tooltip: string;
  tooltipHant: string;
  /** Where it stands beside the picture. */
  side: "left" | "right";
}

export const NAMING_HINTS: Readonly<Record<NamingHintKey, NamingHint>> = {
  category: {
    label: "提示分类",
    labelHant: "提示分類",
    tooltip: "点击获取物品所属的类别",
    tooltipHant: "撳一下，睇下佢屬於邊類",
    side: "left",
  },
  color: {
    label: "提示颜色",
    labelHant: "提示顏色",
    tooltip: "点击获取物品的主要颜色特征",
    tooltipHant: "撳一下，睇下佢主要係咩顏色",
    side: "left",
  },
  shape: {
    label: "提示形状",
    labelHant: "提示形狀",
    tooltip: "点击获取物品的形状描述",
    tooltipHant: "撳一下，睇下佢係咩形狀",
    side: "left",
  },
  feature: {
    label: "提示特点",
    labelHant: "提示特點",
    tooltip: "点击获取物品的功能或主要特点描述",
    tooltipHant: "撳一下，睇下佢有咩用或者特點",
    side: "right",
  },
  firstSound: {
    label: "首字发音",
    labelHant: "首字發音",
    tooltip: "点击获取物品名称第一个字的发音提示",
    tooltipHant: "撳一下，聽下個名第一個字點讀",
    side: "right",
  },
};

/** What each hint says about this picture. A word without a colour, say, has no text for that hint. */
export function getHintTexts(item: GEFItem, entry?: ContentEntry): Partial<Record<NamingHintKey, string>> {
  // One source is taken whole, not merged key by key: if the entry has hints but no colour, a
  // colour in item.hints isn't used.
  return entry?.lexical.hints ?? item.hints;
}
