/*
 * Draws the inside of a sheet in the manner of its kind of text. `MaterialSheet` picks a body from
 * `PAPER_BODIES` by scenario, or `PlainBody` without one, and hands it the paper already split
 * into lines. Title and serial are drawn by the sheet, not here. A body whose text lacks the
 * expected shape falls back to plainer lines.
 */
import { UserRound } from "lucide-react";
import type { ReactNode } from "react";
import { classes } from "@/core/ui";
import { PaperLines } from "./PaperLines";
import type { Paper } from "./readPaper";
import type { FunctionalReadingScenario } from "./types";

type PaperBodyProps = { paper: Paper; label: string };
type PaperBody = (props: PaperBodyProps) => ReactNode;

/**
 * Also the fallback for other bodies, and the one place where a signature is drawn.
 */
export const PlainBody: PaperBody = ({ paper: { lines, signature } }) => (
  <>
    <PaperLines lines={lines} />
    {signature && <p className="mt-2 text-right">{signature}</p>}
  </>
);

const MenuBody: PaperBody = ({ paper: { lines } }) => (
  <div className="rounded-control border-4 border-double border-deep-orange/50 px-4 py-2.5">
    <PaperLines lines={lines} isMenu />
  </div>
);

/** Sender and message, as on the phone that received them. */
const MessageBody: PaperBody = ({ paper: { lines } }) => {
  const [line] = lines;
  // Covers a message with no lines too, where `line` is undefined.
  if (line?.kind !== "field") return <PaperLines lines={lines} />;
  // The last character of the name is cut off, so a name held as "妈妈：" shows as "妈妈".
  return (
    <div className="flex flex-wrap items-start gap-3">
      <span className="grid size-12 shrink-0 place-items-center rounded-full bg-deep-blue text-white sideways:hidden">
        <UserRound aria-hidden className="size-7" />
      </span>
      <div className="min-w-0 grow basis-52">
        <p className="text-base text-muted">{line.name.slice(0, -1)}</p>
        <p className="w-fit rounded-card rounded-tl-none bg-tint-blue px-4 py-2.5">{line.text}</p>
      </div>
    </div>
  );
};

/** Who writes and what about, then the letter itself. */
const LetterBody: PaperBody = ({ paper, label }) => {
  const { lines } = paper;
  const start = lines.findIndex(({ kind }) => kind !== "field");
  return (
    <>
      {start > 0 && <PaperLines lines={lines.slice(0, start)} className="border-b-2 border-line pb-2" />}
      <PlainBody paper={{ ...paper, lines: lines.slice(start) }} label={label} />
    </>
  );
};

const NoticeBody: PaperBody = (props) => {
  // `readWords` gives a text only for an untitled paper with a single line of kind "text";
  // otherwise the result is falsy and the notice is drawn in full.
  const words = readWords(props.paper);
  return words ? <Large>{words}</Large> : <PlainBody {...props} />;
};

/** A sign on a wall or a door; else a label on a thing. */
const LabelBody: PaperBody = ({ paper, label }) => {
  const words = readWords(paper);
  // The label decides between sign and thing: one ending in "牌" gets the filled board, but only if
  // the text is a few words.
  if (words && label.endsWith("牌")) {
    return <Large className="rounded-control bg-deep-teal px-3 py-5 text-white">{words}</Large>;
  }
  // The frame holds either the large words or, for longer texts, ordinary lines.
  return (
    <div className="rounded-control border-4 border-deep-teal px-4 py-3">
      {words ? <Large>{words}</Large> : <PaperLines lines={paper.lines} />}
    </div>
  );
};

/** The few words that some texts consist of. */
const readWords = ({ title, lines }: Paper) =>
  !title && lines.length === 1 && lines[0]?.kind === "text" && lines[0].text;

/** To be read from afar. */
const Large = ({ children, className }: { children: ReactNode; className?: string }) => (
  <p className={classes("text-center text-word font-bold text-balance enlarged:text-prompt", className)}>
    {children}
  </p>
);

/**
 * Typed as a full record, so a new scenario does not compile until it has a body here.
 */
export const PAPER_BODIES: Readonly<Record<FunctionalReadingScenario, PaperBody>> = {
  menu: MenuBody,
  sms: MessageBody,
  email: LetterBody,
  notice: NoticeBody,
  bill: PlainBody,
  label: LabelBody,
};
