/*
 * Chooses which of three tabs the signed-in user sees and draws its heading and content. The
 * choice is kept in the center's state, so a click on Choice sets it there and the new tab arrives
 * with the next render.
 */
import { UserRoundX } from "lucide-react";
import { type UiStringKey, useLanguage } from "@/core";
import { Choice, StateCard } from "@/core/ui";
import { AssessmentTab } from "./AssessmentTab";
import { BackgroundTab } from "./BackgroundTab";
import type { PersonalCenterTab } from "./centerState";
import { centerText } from "./centerTexts";
import { ProfileTab } from "./ProfileTab";
import type { PersonalCenter } from "./personalCenter";

/**
 * All entries share ProfileTab's type, so a tab can expect no props but the center. A new
 * PersonalCenterTab without an entry fails the type check.
 */
const TABS: Record<PersonalCenterTab, { label: UiStringKey; Tab: typeof ProfileTab }> = {
  PROFILE: { label: "personalProfile", Tab: ProfileTab },
  BACKGROUND: { label: "medicalArchives", Tab: BackgroundTab },
  ASSESSMENT: { label: "assessmentRecords", Tab: AssessmentTab },
};

/**
 * Object.keys keeps the order of writing, so the order of TABS is the order on the screen. The
 * cast is needed because keys are typed as plain strings.
 */
const TAB_IDS = Object.keys(TABS) as PersonalCenterTab[];

/** The signed-in user's own page. Guides and administrators practise nothing, so they have only a profile. */
export function PersonalTabs({ center }: { center: PersonalCenter }) {
  const { strings } = useLanguage();
  const { user, tab: chosen, hasNoLearner } = center.getState();
  const hasRecords = user?.role !== "therapist" && user?.role !== "admin";
  // The role overrides the stored choice without changing it: a therapist whose state says
  // "ASSESSMENT" still gets "PROFILE". The "no learner" card below therefore can't replace a
  // guide's profile.
  const tab = hasRecords ? chosen : "PROFILE";
  const { label, Tab } = TABS[tab];
  return (
    <div className="mx-auto grid max-w-4xl grid-cols-1 gap-6">
      {hasRecords && (
        <Choice
          label={strings.personalCenter}
          value={tab}
          options={TAB_IDS.map((value) => ({ value, label: strings[TABS[value].label] }))}
          onChange={(next) => center.set({ tab: next })}
          className="justify-self-start"
        />
      )}
      <h1 className="text-prompt md:text-title">{strings[label]}</h1>
      {hasNoLearner && tab !== "PROFILE" ? (
        <StateCard state="empty" icon={UserRoundX} title={centerText("noLearner")}>
          {centerText("noLearnerHelp")}
        </StateCard>
      ) : (
        <Tab center={center} />
      )}
    </div>
  );
}
