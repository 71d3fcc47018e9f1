/*
 * Shows the state of a `DatasetPanel` and passes clicks on to it; nothing is kept in React state.
 * Opening the view starts the loading of the statistics, and every later change arrives through
 * the store's subscription. An export doesn't download at once: it leaves an offer in the state,
 * and the button in that notice takes it.
 */
import { CloudUpload, Download, RefreshCw } from "lucide-react";
import { useEffect, useSyncExternalStore } from "react";
import { Button, Card, FilterBox, Notice, type Paper, StateCard } from "@/core/ui";
import type { DataTier } from "@/speech";
import { FigureTile } from "../FigureTile";
import type { DatasetPanel } from "./datasetPanel";
import { type SpeechDatasetStats, TIER_IDS, TIERS } from "./datasetRecords";
import { LearnerShares } from "./LearnerShares";

/**
 * Each note is its own React key, so no two may have the same text.
 */
const NOTES = [
  "数据来自云端数据库和本设备的语音数据库；其他设备上尚未同步的数据，请在该设备上导出，或同步到OSS后一并下载。导出文件用代号代替练习者的账号编号。",
  "• JSON导出包含: 语音元数据(stimulus_id/target/transcript/error_type/ai_scores等) + 音频URL + 评估报告",
  "• CSV导出包含: 语音元数据扁平表（评估报告请用JSON格式导出）",
  "• 音频文件: 同步到OSS后可通过 ossutil 批量下载 audio/ 目录",
];

/**
 * `patients` is the list of learners, not a figure that a tile could show, and is therefore
 * excluded.
 */
type Tile = { key: Exclude<keyof SpeechDatasetStats, "patients">; label: string; paper: Paper };

/**
 * The waiting samples have no entry here, because their tile changes its paper: orange while some
 * are pending, yellow at zero or before the figures are known.
 */
const TILES: readonly Tile[] = [
  { key: "total", label: "总记录", paper: "teal" },
  { key: "assessment", label: TIERS.assessment.tile, paper: "blue" },
  { key: "anchor", label: TIERS.anchor.tile, paper: "indigo" },
  { key: "free", label: TIERS.free.tile, paper: "green" },
  { key: "synced", label: "已同步OSS", paper: "lime" },
];

/** The collected speech samples, and the ways in which they leave for research. */
export function SpeechDatasetPanel({ panel }: { panel: DatasetPanel }) {
  const state = useSyncExternalStore(panel.subscribe, panel.getState);
  // `stats` is null until a first load succeeds. A later failure leaves the old figures in place,
  // so they can stand above a `statsFault`. The three faults come from separate tasks and may show
  // together; their fixed positions make the index a stable key.
  const { stats, status, offer, isStatsLoading } = state;
  // `void` drops the promise, since React would take a returned value for a cleanup function. A
  // second run during a load does no harm, as the panel ignores it.
  useEffect(() => void panel.loadSpeechDatasetStats(), [panel]);
  return (
    <div className="grid gap-6">
      <div className="grid grid-cols-2 gap-3 md:grid-cols-3">
        {TILES.map(({ key, label, paper }) => (
          <FigureTile key={key} paper={paper} figure={stats?.[key]} label={label} />
        ))}
        <FigureTile paper={stats?.pending ? "orange" : "yellow"} figure={stats?.pending} label="待同步" />
      </div>
      {!stats && isStatsLoading && <StateCard state="loading" title="加载中..." />}
      {stats && (
        <div className="grid items-start gap-6 lg:grid-cols-[2fr_1fr]">
          <LearnerShares learners={stats.patients} />
          <Card aria-labelledby="reports" className="grid gap-2">
            <h2 id="reports" className="text-lead">
              评估报告
            </h2>
            <p className="text-word font-bold tabular-nums">{stats.assessmentCount}</p>
            <p className="text-guide">份完整评估报告（WAB评分+错误模式+3D评分）</p>
            <p className="text-guide text-muted">导出JSON时自动包含评估报告</p>
          </Card>
        </div>
      )}
      {status && <Notice meaning="info" title={status} />}
      {[state.statsFault, state.syncFault, state.error].map(
        (fault, index) => fault && <Notice key={index} meaning="wrong" title={fault} />,
      )}
      <ExportSettings panel={panel} />
      {offer && (
        <Notice meaning="correct" title={offer.info}>
          <Button look="quiet" size="guide" icon={Download} onClick={panel.takeOffer} className="mt-2">
            {offer.fileName.endsWith(".csv") ? "点击下载 CSV" : "点击下载 JSON"}
          </Button>
        </Notice>
      )}
      <div className="grid gap-1 text-note text-muted wrap-anywhere">
        {NOTES.map((note) => (
          <p key={note}>{note}</p>
        ))}
      </div>
    </div>
  );
}

/**
 * Has no subscription of its own: it reads the state while rendering and is drawn again because
 * its parent is. Wrapped in `memo` it would go stale, since `panel` stays the same object.
 */
function ExportSettings({ panel }: { panel: DatasetPanel }) {
  const { stats, tier, withReports, isBusy, isSyncing, isStatsLoading } = panel.getState();
  // Both buttons share `isBusy`, so they wait together while either file is made. `total` counts
  // all tiers and is missing before the first load. A chosen tier can thus be empty while the
  // button works; the export then ends with a message and without a file.
  const exportButton = (label: string, run: () => Promise<void>, look: "primary" | "quiet") => (
    <Button size="guide" look={look} icon={Download} busy={isBusy} disabled={!stats?.total} onClick={run}>
      {isBusy ? "准备中..." : label}
    </Button>
  );
  // Tier and checkbox go straight into the store, where the export reads them. The checkbox
  // matters for JSON only. Refreshing and syncing have busy flags of their own, so neither blocks
  // an export.
  return (
    <Card aria-labelledby="export" className="grid gap-4">
      <h2 id="export" className="text-lead">
        导出设置
      </h2>
      <div className="flex flex-wrap items-center gap-3">
        <FilterBox
          label="数据层级"
          value={tier}
          onChange={({ target }) => panel.set({ tier: target.value as DataTier | "all" })}
        >
          <option value="all">全部层级</option>
          {TIER_IDS.map((id) => (
            <option key={id} value={id}>
              {TIERS[id].longLabel}
            </option>
          ))}
        </FilterBox>
        <label className="flex min-h-12 items-center gap-2.5 text-guide">
          <input
            type="checkbox"
            checked={withReports}
            onChange={({ target }) => panel.set({ withReports: target.checked })}
            className="size-6 accent-brand"
          />
          包含评估报告 ({stats?.assessmentCount ?? "–"}份)
        </label>
        <Button
          look="quiet"
          size="guide"
          icon={RefreshCw}
          busy={isStatsLoading}
          onClick={panel.loadSpeechDatasetStats}
        >
          刷新
        </Button>
        <Button
          look="quiet"
          size="guide"
          icon={CloudUpload}
          busy={isSyncing}
          onClick={panel.syncSpeechDatasetToCloud}
        >
          同步本地数据到云端
        </Button>
      </div>
      <div className="flex flex-wrap gap-3">
        {exportButton("导出 JSON (含音频URL)", panel.exportSpeechDatasetJson, "primary")}
        {exportButton("导出 CSV", panel.exportSpeechDatasetCsv, "quiet")}
      </div>
    </Card>
  );
}
