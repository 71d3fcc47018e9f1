/*
 * Shows the interface pieces of the application side by side on one page, with sample texts and
 * figures in place of real data. Pieces lays out three titled groups and then a wide area with
 * tasks, modules, figures, lists and a table. Most texts pass through t, which gets a Simplified
 * and a Traditional wording. The little state there is stays inside Pieces and only makes the two
 * choices, the dialog and the banner respond; nothing is loaded or saved.
 */
import { CalendarDays, Clock, NotebookPen, Pencil, Play, Sparkles, Users, WifiOff, X } from "lucide-react";
import { type ReactNode, useState } from "react";
import {
  AREAS,
  type Area,
  Badge,
  Banner,
  Blank,
  Button,
  Card,
  Choice,
  DataTable,
  Dialog,
  Field,
  FigureCard,
  HintButton,
  HintGrid,
  IconButton,
  LevelBadge,
  Mark,
  ModuleCard,
  Notice,
  PAPERS,
  PersonList,
  PersonRow,
  ProgressBar,
  RecordButton,
  SafeImage,
  SelectField,
  ShareButton,
  SiteFooter,
  StateCard,
  TaskTile,
  TextField,
  WordTile,
} from "@/core/ui";
import { isCantonese, t } from "./samples";

/**
 * Stands in where a piece is to look and behave as clickable but has nothing to do here. One
 * function serves all of them, so its identity stays the same from one rendering to the next.
 */
const nothing = () => {};

/**
 * Puts a heading above a column of samples. Groups next to each other in the page's grid are
 * stretched to the height of the tallest one; content-start keeps the samples of a shorter group
 * together at the top instead of spreading them over the spare room.
 */
function Group({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className="grid content-start gap-3.5">
      <h2 className="text-guide text-muted">{title}</h2>
      {children}
    </section>
  );
}

/**
 * Each row holds the area, the title and the note of one module card. The area does double duty:
 * it picks the look from AREAS, and it is the React key of the card, so an area may occur only
 * once here. The row for "listening", for example, becomes a card with the look of
 * AREAS.listening, titled "听理解训练" and noted "听理解". The texts are chosen once, when the module
 * loads, and not again at each rendering. "寓言故事" is written the same in both scripts and needs no
 * t.
 */
const MODULES: [Area, string, string][] = [
  ["listening", t("听理解训练", "聽理解訓練"), t("听理解", "聽理解")],
  ["expression", t("表达训练", "表達訓練"), t("表达训练", "表達訓練")],
  ["reading", t("阅读理解", "閱讀理解"), t("阅读理解", "閱讀理解")],
  ["writing", t("书写表达", "書寫表達"), t("书写表达", "書寫表達")],
  ["articulation", t("构音语音", "構音語音"), t("构音语音", "構音語音")],
  ["communication", t("情景对话", "情景對話"), t("功能交际", "功能交際")],
  ["music", t("音乐节律练习", "音樂節律練習"), t("音乐节律练习", "音樂節律練習")],
  ["stories", "寓言故事", t("特色练习", "特色練習")],
];

/**
 * Renders the whole gallery without props. Figures that belong together are typed in by hand and
 * have to be changed together: one of the four task tiles is done, so the progress bar says 1/4,
 * has the value 25 and shows "25%". The three buttons labelled "批准" differ only in being ready,
 * busy or disabled, so that these states can be compared directly. The same goes for the tiles
 * marked done, next and later, and for the blanks that are empty, right and wrong.
 */
export function Pieces() {
  // Only marks the chosen stage in the Choice. The list of persons below it is fixed and isn't
  // filtered, so both rows stay whichever stage is picked.
  const [filter, setFilter] = useState("all");
  // Starts with the script that fits the language of the samples: "zh-HK" for Cantonese, otherwise
  // "zh-CN". Picking the other one moves the mark in the Choice but doesn't translate the page,
  // whose texts follow isCantonese.
  const [script, setScript] = useState(isCantonese ? "zh-HK" : "zh-CN");
  // The quiet "重置" button among the buttons opens the dialog. Closing it and pressing either
  // button in its footer do the same here: they set this back to false, and no sample is reset.
  const [dialog, setDialog] = useState(false);
  // Set by the red button and cleared by the banner's own onClose. It is independent of the
  // dialog, so one can be shown without the other, and each is mounted only while its flag is
  // true.
  const [banner, setBanner] = useState(false);
  // One column on a narrow screen and three from the md breakpoint on, where each group fills one.
  // The row of papers and the wide area span the full width by md:col-span-full; without it each
  // would be squeezed into a single column. Papers are listed from PAPERS itself, so a new entry
  // there shows up here without a change.
  return (
    <main className="mx-auto grid max-w-7xl gap-7 p-4 md:grid-cols-3 md:p-10">
      <div className="flex flex-wrap gap-2 md:col-span-full">
        {Object.entries(PAPERS).map(([name, look]) => (
          <span key={name} className={`${look} rounded-chip px-4 py-2 text-note font-bold`}>
            {name}
          </span>
        ))}
      </div>
      <Group title="Buttons">
        <Button icon={Play}>{t("开始训练", "開始訓練")}</Button>
        <Button look="quiet" onClick={() => setDialog(true)}>
          重置
        </Button>
        <Button look="danger" onClick={() => setBanner(true)}>
          {t("拒绝", "拒絕")}
        </Button>
        <div className="flex flex-wrap gap-3">
          <Button look="quiet" size="guide">
            保存修改
          </Button>
          <Button size="guide">{t("批准", "批准")}</Button>
          <Button size="guide" busy>
            {t("批准", "批准")}
          </Button>
          <Button size="guide" disabled>
            {t("批准", "批准")}
          </Button>
          <IconButton icon={X} label={t("关闭", "關閉")} />
          <Mark />
        </div>
        <div className="flex gap-3">
          {([1, 2, 3, 4, 5] as const).map((level) => (
            <LevelBadge key={level} level={level} />
          ))}
        </div>
        <div className="flex gap-4">
          <RecordButton recording={false} label={t("点击录音", "點擊錄音")} />
          <RecordButton recording label={t("点击停止", "點擊停止")} />
        </div>
      </Group>
      <Group title="Fields, badges, notices">
        <Field label={t("用户名", "用戶名")} required placeholder={t("至少3位字符", "至少3位字符")} />
        <Field
          label={t("密码", "密碼")}
          required
          type="password"
          defaultValue="12345"
          error={t("密码至少需要6位字符", "密碼至少需要6位字符")}
        />
        <SelectField label={t("性别", "性別")}>
          <option>{t("男", "男")}</option>
          <option>女</option>
        </SelectField>
        <TextField label={t("建议", "建議")} note={t("练习者会看到", "練習者會睇到")} rows={2} />
        <div className="flex flex-wrap gap-2">
          <Badge meaning="correct">已批准</Badge>
          <Badge meaning="almost" icon={Clock}>
            {t("待审核", "待審核")}
          </Badge>
          <Badge meaning="info" icon={Pencil}>
            {t("已调整", "已調整")}
          </Badge>
          <Badge meaning="wrong" icon={X}>
            {t("已拒绝", "已拒絕")}
          </Badge>
        </div>
        <Notice meaning="help" title={t("我来给你一个提示", "我嚟畀個提示你")} />
        <Notice meaning="wrong" icon={WifiOff} title={t("提交失败，请重试", "提交失敗，請重試")} />
        <Notice meaning="info" title="i">
          {t("方案有效期 7 天", "方案有效期 7 天")}
        </Notice>
      </Group>
      <Group title="States, words, choices">
        <StateCard state="loading" title={t("加载训练方案...", "載入訓練方案...")} />
        <StateCard
          state="empty"
          icon={CalendarDays}
          title={t("尚未制定训练方案", "尚未制定訓練方案")}
          action={
            <Button wide icon={Sparkles}>
              {t("AI 训练建议", "AI 訓練建議")}
            </Button>
          }
        />
        <Card className="flex flex-wrap items-center justify-center gap-3 text-prompt font-bold">
          {t("爷爷在", "爺爺喺度")}
          <Blank label={t("空格", "空格")} />
          <Blank label="" state="right">
            {t("喝茶", "飲茶")}
          </Blank>
          <Blank label="" state="wrong" onClick={nothing}>
            跑步
          </Blank>
        </Card>
        <div className="flex flex-wrap gap-3">
          <WordTile>{t("喝茶", "飲茶")}</WordTile>
          <WordTile>{t("睡觉", "瞓覺")}</WordTile>
          <WordTile used>跑步</WordTile>
        </div>
        <Choice
          label={t("文字", "文字")}
          options={[
            { value: "zh-CN", label: "简体", lang: "zh-CN" },
            { value: "zh-HK", label: "繁體", lang: "zh-HK" },
          ]}
          value={script}
          onChange={setScript}
          className="justify-self-start"
        />
        <HintGrid>
          <HintButton label={t("提示分类", "提示分類")} hint={t("水果", "生果")} open />
          <HintButton label={t("提示颜色", "提示顏色")} />
          <HintButton label={t("提示形状", "提示形狀")} />
        </HintGrid>
        <div className="flex gap-3">
          <SafeImage src="/images/cup.jpg" alt={t("杯子", "杯")} className="size-56" />
          <ShareButton title="A" text="B" />
        </div>
      </Group>
      <div className="grid gap-4 md:col-span-full">
        <Card className="grid gap-4">
          <div className="grid gap-2.5 md:grid-cols-4 md:gap-4">
            <TaskTile
              state="done"
              {...AREAS.listening}
              title={t("词汇理解", "詞彙理解")}
              note="L2 · 10"
              onClick={nothing}
            />
            <TaskTile
              state="next"
              {...AREAS.expression}
              title={t("图片命名", "圖片命名")}
              note="L2 · 10"
              onClick={nothing}
            />
            <TaskTile
              state="later"
              {...AREAS.reading}
              title={t("单词阅读", "單詞閱讀")}
              note="L1 · 10"
              onClick={nothing}
            />
            <TaskTile
              state="later"
              {...AREAS.writing}
              title={t("抄写训练", "抄寫訓練")}
              note="L1 · 10"
              onClick={nothing}
            />
          </div>
          <ProgressBar value={25} label={t("进度：1/4 完成", "進度：1/4 完成")} figure="25%" />
        </Card>
        <div className="grid grid-cols-2 gap-3 md:grid-cols-4 md:gap-4">
          {MODULES.map(([area, title, note]) => (
            <ModuleCard key={area} {...AREAS[area]} title={title} note={note} onClick={nothing} />
          ))}
        </div>
        <div className="grid gap-3 md:grid-cols-3 md:gap-4">
          <FigureCard paper="teal" icon={Users} figure={5} label={t("总练习者数", "總練習者數")} />
          <FigureCard paper="amber" icon={Users} figure={4} label={t("本周活跃", "本週活躍")} />
          <FigureCard paper="sky" icon={Users} figure={234} label={t("总训练次数", "總訓練次數")} />
        </div>
        <Choice
          label={t("阶段", "階段")}
          size="guide"
          options={[
            { value: "all", label: "全部" },
            { value: "early", label: "早期" },
            { value: "middle", label: "中期" },
            { value: "late", label: t("后期", "後期") },
          ]}
          value={filter}
          onChange={setFilter}
          className="justify-self-start"
        />
        <PersonList label={t("练习者", "練習者")}>
          <PersonRow
            name="郭志强"
            waiting
            badges={
              <>
                <Badge paper="red">早期</Badge>
                <Badge meaning="almost" icon={NotebookPen}>
                  新方案
                </Badge>
              </>
            }
            facts={["72岁", "最近训练: 昨天", "12次训练"]}
            onClick={nothing}
          />
          <PersonRow
            name="林美华"
            badges={<Badge paper="amber">中期</Badge>}
            facts={["68岁", "最近训练: 今天", "46次训练"]}
            onClick={nothing}
          />
        </PersonList>
        <DataTable
          label={t("训练记录", "訓練記錄")}
          rowKey={(row) => row.name}
          rows={[
            { name: t("图片命名", "圖片命名"), accuracy: 82, fluency: 76 },
            { name: t("词汇理解", "詞彙理解"), accuracy: 90, fluency: 88 },
          ]}
          columns={[
            { title: t("训练记录", "訓練記錄"), cell: (row) => row.name },
            { title: t("准确度", "準確度"), cell: (row) => `${row.accuracy}%`, figure: true },
            { title: t("流畅度", "流暢度"), cell: (row) => `${row.fluency}%`, figure: true },
          ]}
          onOpen={nothing}
        />
        <SiteFooter isCantonese={isCantonese} />
      </div>
      {dialog && (
        <Dialog
          title={t("重新开始？", "重新開始？")}
          onClose={() => setDialog(false)}
          footer={
            <>
              <Button look="quiet" onClick={() => setDialog(false)}>
                取消
              </Button>
              <Button onClick={() => setDialog(false)}>重置</Button>
            </>
          }
        >
          {t("已经完成的练习会保留。", "已經完成嘅練習會保留。")}
        </Dialog>
      )}
      {banner && (
        <Banner meaning="almost" onClose={() => setBanner(false)}>
          {t("请先填写用户名", "請先填寫用戶名")}
        </Banner>
      )}
    </main>
  );
}
