/*
 * Shows two panels to read, one for links between learners and guides and one for those between
 * families and learners. RelationsTab turns both kinds of record into the same three strings, so
 * LinkPanel draws them without knowing their source. The full lists are passed on, and LinkPanel
 * does the cutting, since it also has to tell the total.
 */
import { HeartHandshake, type LucideIcon, Waypoints } from "lucide-react";
import { AccessStatusBadge, Nothing, Panel } from "./parts";
import { type AccessCenterData, describeEmpty } from "./types";

/**
 * Holds for each panel by itself. The line with the total appears from the 13th link on.
 */
const LINKS_SHOWN = 12;

/**
 * The texts in from and to are finished, with their fallbacks applied; status goes to the badge as
 * it came.
 */
type Link = { from: string; to: string; status: string };

/**
 * Names come before usernames and usernames before ids: a patient without a name but with the
 * username lin reads "练习者 lin". A missing relationType is shown as "primary", a missing
 * relationship as "家属".
 */
export function RelationsTab({ data }: { data: AccessCenterData }) {
  return (
    <div className="grid gap-6 lg:grid-cols-2">
      <LinkPanel
        icon={Waypoints}
        title="全局指导关系"
        note="练习者与指导者之间的长期关系"
        empty={describeEmpty(data, "patient_therapist_relations", "暂无全局指导关系")}
        links={data.relations.map((link) => ({
          from: `练习者 ${link.patientName || link.patientUsername || link.patientId}`,
          to: `指导者 ${link.therapistName || link.therapistUsername || link.therapistUserId || link.therapistId} · ${link.relationType || "primary"}`,
          status: link.status,
        }))}
      />
      <LinkPanel
        icon={HeartHandshake}
        title="家属绑定"
        note="家属业务数据访问仍需各应用 RLS 单独验收。"
        empty={describeEmpty(data, "family_members", "暂无家属绑定")}
        links={data.familyRelations.map((link) => ({
          from: `家属 ${link.familyName || link.familyUsername || link.familyUserId}`,
          to: `练习者 ${link.patientName || link.patientUsername || link.patientId} · ${link.relationship || "家属"}`,
          status: link.status,
        }))}
      />
    </div>
  );
}

type LinkPanelProps = {
  icon: LucideIcon;
  title: string;
  note: string;
  empty: string;
  /**
   * Has to come newest first, because the list is cut from the front and the line below calls what
   * is left the newest.
   */
  links: readonly Link[];
};

/**
 * A Link has no id and two of them may read the same, so the place serves as key. That does no
 * harm while the rows keep no state of their own.
 */
function LinkPanel({ icon, title, note, empty, links }: LinkPanelProps) {
  return (
    <Panel icon={icon} title={title} note={note}>
      {links.length === 0 && <Nothing>{empty}</Nothing>}
      <ul className="text-guide">
        {links.slice(0, LINKS_SHOWN).map(({ from, to, status }, place) => (
          <li
            key={place}
            className="flex items-center justify-between gap-3 border-line border-t py-3 first:border-t-0"
          >
            <div className="min-w-0 wrap-anywhere">
              <p className="font-bold">{from}</p>
              <p className="text-note text-muted">{to}</p>
            </div>
            <AccessStatusBadge>{status}</AccessStatusBadge>
          </li>
        ))}
      </ul>
      {links.length > LINKS_SHOWN && (
        <p className="text-note text-muted">
          共 {links.length} 条，这里列出最新的 {LINKS_SHOWN} 条。每个账户的数目见“用户总览”。
        </p>
      )}
    </Panel>
  );
}
