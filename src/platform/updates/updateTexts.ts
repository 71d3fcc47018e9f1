/*
 * Turns the gate's view into words for the screen, in simplified or traditional characters. Title
 * and description come from ordered rule lists in which the first match wins, so the order of the
 * rules is part of their meaning. Fixed labels and the install button's label are looked up by key
 * instead.
 */
import type { UpdateGateView } from "./gateState";
import type { UpdatePhase } from "./updater";

/** In simplified and in traditional characters. */
type Pair = readonly [string, string];
type Rule = readonly [when: (view: UpdateGateView) => boolean, text: Pair];

/**
 * Closes both rule lists, so that a search through them finds something for whatever view it gets.
 */
const always = () => true;

/**
 * Blocking stands first, so a new check during a block doesn't replace the demand to update.
 */
const TITLES: readonly Rule[] = [
  [({ isBlocking }) => isBlocking, ["请更新后继续使用", "請更新後繼續使用"]],
  [({ isChecking }) => isChecking, ["正在检查更新", "正在檢查更新"]],
  [({ isAvailable }) => isAvailable, ["发现新版本", "發現新版本"]],
  [({ isUnverified }) => isUnverified, ["暂时无法检查更新", "暫時無法檢查更新"]],
  [always, ["已是最新版本", "已是最新版本"]],
];

/**
 * Here a known update outranks a running check, the reverse of the titles: while it is checked
 * again, the title tells of the check and the description stays with the update.
 */
const DESCRIPTIONS: readonly Rule[] = [
  [({ isBlocking }) => isBlocking, ["完成更新后，即可继续练习。", "完成更新後，即可繼續練習。"]],
  [({ isAvailable }) => isAvailable, ["", ""]],
  [({ isChecking }) => isChecking, ["正在获取最新版本信息…", "正在取得最新版本資訊…"]],
  [
    ({ checkState }) => checkState === "version-error",
    ["未能读取应用信息，请关闭后重试。", "未能讀取應用資訊，請關閉後重試。"],
  ],
  [
    ({ isUnverified }) => isUnverified,
    ["请检查网络后重试，你仍可继续练习。", "請檢查網絡後重試，你仍可繼續練習。"],
  ],
  [always, ["暂时没有可用更新，安心继续练习吧。", "暫時沒有可用更新，安心繼續練習吧。"]],
];

const CONTINUE: Pair = ["继续安装", "繼續安裝"];
/**
 * The Record type demands a label for each phase, so a new phase without one doesn't compile.
 */
const INSTALL_LABELS: Record<UpdatePhase, Pair> = {
  idle: ["立即更新", "立即更新"],
  downloading: ["正在下载", "正在下載"],
  verifying: ["正在校验…", "正在校驗…"],
  ready: CONTINUE,
  permission: CONTINUE,
  installing: CONTINUE,
};

const TEXTS = {
  heading: ["应用更新", "應用更新"],
  close: ["关闭", "關閉"],
  newVersion: ["新版本", "新版本"],
  notes: ["本次更新", "本次更新"],
  lastResult: ["当前为上次检查结果，联网后可重新检查。", "目前為上次檢查結果，連網後可重新檢查。"],
  check: ["检查更新", "檢查更新"],
  checkAgain: ["重新检查", "重新檢查"],
  checking: ["正在检查…", "正在檢查…"],
  progress: ["下载进度", "下載進度"],
  exit: ["退出应用", "退出應用"],
  later: ["稍后更新", "稍後更新"],
  entry: ["版本与更新", "版本與更新"],
  entryAvailable: ["有新版本", "有新版本"],
} satisfies Record<string, Pair>;

const pick = ([simplified, traditional]: Pair, isTraditional: boolean): string =>
  isTraditional ? traditional : simplified;

export const updateText = (key: keyof typeof TEXTS, isTraditional: boolean): string =>
  pick(TEXTS[key], isTraditional);

/**
 * The `!` relies on the closing `always` rule; a list without it could throw here.
 */
const applyRules = (rules: readonly Rule[], view: UpdateGateView): string =>
  pick(rules.find(([when]) => when(view))![1], view.isTraditional);

export const describeResult = (view: UpdateGateView) => ({
  title: applyRules(TITLES, view),
  description: applyRules(DESCRIPTIONS, view),
});

/**
 * A download at 45 reads "正在下载 45%"; other phases leave the progress out.
 */
export function getInstallLabel({ install, isTraditional }: UpdateGateView): string {
  const label = pick(INSTALL_LABELS[install.phase], isTraditional);
  return install.phase === "downloading" ? `${label} ${install.progress}%` : label;
}
