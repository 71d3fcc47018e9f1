/*
 * Lets an administrator give learners a guide for one app. GuidesTab subscribes to the binding's
 * form store; GuideFilter, LearnerSelect and LearnerList read the same store with plain getState
 * calls, so they are up to date only because GuidesTab renders them again. A listedGuide in the
 * form turns the left column from a select for one learner into a list with ticks for several.
 * Either way the choice ends in learnerIds, on which the guide select and the save button act.
 */
import { Link2 } from "lucide-react";
import { useSyncExternalStore } from "react";
import { Button, FilterBox, Notice, SearchBox, SelectField } from "@/core/ui";
import { type GuideBinding, NO_GUIDE } from "./guideBinding";
import { LearnerList } from "./LearnerList";
import { APP_ID, areGuidesKnown, guideKey, isLearner, isLeftAlone } from "./learnerGuides";
import { Panel } from "./parts";
import type { AccessCenterData, AccessCenterTherapist, AccessCenterUser } from "./types";

/** A longer list is no help: the search leads to everybody. */
const LEARNERS_AT_ONCE = 200;

const nameGuide = ({ id, name, username, isActive }: AccessCenterTherapist) =>
  `${name || username || id} @${username || "therapist"}${isActive ? "" : "（已停用）"}`;

type GuidesTabProps = { binding: GuideBinding; data: AccessCenterData };

/**
 * With no learner chosen both the guide select and the save button are disabled. A change of guide
 * also clears error and success, which spoke of an earlier save.
 */
export function GuidesTab({ binding, data }: GuidesTabProps) {
  const { form, searchLearners, handleSaveGuideBinding } = binding;
  // React compares the results of getState by identity, so it must return the same object until
  // something changes, or rendering would never settle. Both functions are handed over detached
  // and cannot rely on "this".
  const { learnerIds, search, listedGuide, isBusy, error, success } = useSyncExternalStore(
    form.subscribe,
    form.getState,
  );
  // An empty string means that no guide is settled: it matches the placeholder option and keeps
  // the save button disabled. NO_GUIDE is a real choice and can be saved.
  const guide = binding.getGuide();
  const found = binding.findLearners();

  return (
    <Panel icon={Link2} title="应用级指导者绑定" note="为练习者设置本应用的主要指导者，新的绑定会替换原来的">
      {/* However long the list is, what is done with it stands beside its top. */}
      <div className="grid items-start gap-x-5 gap-y-3 *:min-w-0 lg:grid-cols-2">
        <SearchBox
          label="查找练习者（姓名、用户名或 ID）"
          value={search}
          onChange={(event) => searchLearners(event.target.value)}
        />
        {areGuidesKnown(data) && <GuideFilter binding={binding} data={data} />}
        <div className="lg:col-start-1">
          {listedGuide ? (
            <LearnerList binding={binding} learners={found} />
          ) : (
            <LearnerSelect binding={binding} data={data} found={found} />
          )}
        </div>
        <div className="grid gap-4 rounded-control bg-paper p-4">
          <SelectField
            label="Aphasia 指导者"
            disabled={learnerIds.length === 0}
            value={guide}
            onChange={(event) => form.set({ chosenGuide: event.target.value, error: "", success: "" })}
          >
            <option value="">请选择指导者</option>
            {data.therapists.map((option) => (
              <option key={option.id} value={guideKey(option)}>
                {nameGuide(option)}
              </option>
            ))}
            <option value={NO_GUIDE}>不设指导者</option>
          </SelectField>
          <Button
            size="guide"
            icon={Link2}
            busy={isBusy}
            disabled={learnerIds.length === 0 || !guide}
            onClick={() => handleSaveGuideBinding(APP_ID)}
            className="justify-self-start max-md:w-full"
          >
            保存 Aphasia 绑定
          </Button>
          {error && <Notice meaning="wrong">{error}</Notice>}
          {success && <Notice meaning="correct">{success}</Notice>}
        </div>
      </div>
    </Panel>
  );
}

/** Leads to those whom nobody guides, and to all learners of somebody who leaves. */
function GuideFilter({ binding, data }: GuidesTabProps) {
  const guides = binding.getGuides();
  const counts = new Map<string, number>();
  // A key enters the map with its first learner, so counts.has further down means that a guide has
  // at least one.
  const count = (key: string) => counts.set(key, (counts.get(key) ?? 0) + 1);
  // One learner can add to several lists: somebody with two guides counts once for each, and being
  // counted under NO_GUIDE does not skip the loop over the guides.
  for (const { id } of data.users.filter(isLearner)) {
    const own = guides.get(id);
    if (isLeftAlone(own)) count(NO_GUIDE);
    for (const guide of own ?? []) count(guideKey(guide));
  }
  // An empty listedGuide matches the first option; choosing that option goes back to one learner
  // at a time.
  const { listedGuide } = binding.form.getState();
  return (
    <FilterBox
      label="一次选多位练习者"
      value={listedGuide}
      onChange={(event) => binding.listLearnersOf(event.target.value)}
    >
      <option value="">所有练习者，逐位设置</option>
      <option value={NO_GUIDE}>没有指导者的练习者（{counts.get(NO_GUIDE) ?? 0} 位）</option>
      {data.therapists
        // Whose learners have all been handed over stays until another list is chosen.
        .filter((guide) => counts.has(guideKey(guide)) || guideKey(guide) === listedGuide)
        .map((guide) => (
          <option key={guide.id} value={guideKey(guide)}>
            {nameGuide(guide)} 的练习者（{counts.get(guideKey(guide)) ?? 0} 位）
          </option>
        ))}
    </FilterBox>
  );
}

/**
 * Offers the found learners one at a time and shows just the first of learnerIds. With no id the
 * default "" selects the placeholder.
 */
function LearnerSelect({ binding, data, found }: GuidesTabProps & { found: readonly AccessCenterUser[] }) {
  const [learnerId = ""] = binding.form.getState().learnerIds;
  // Searched for in data.users because the cut below may drop the chosen learner: with 250 found
  // and the choice in place 230, the list gets 201 entries. The includes check compares objects,
  // so findLearners has to hand out the same objects as data.users, or the learner would be listed
  // twice.
  const chosen = data.users.find(({ id }) => id === learnerId);
  // The slice is a copy, so putting the chosen learner in front leaves found as it was.
  const listed = found.slice(0, LEARNERS_AT_ONCE);
  // Whoever is chosen and found stands in the list, however long it is.
  if (chosen && !listed.includes(chosen)) listed.unshift(chosen);
  return (
    <SelectField
      label="练习者"
      note={
        found.length > LEARNERS_AT_ONCE
          ? `找到 ${found.length} 位，列出最新的 ${LEARNERS_AT_ONCE} 位。请用上面的搜索缩小范围。`
          : `找到 ${found.length} 位`
      }
      value={learnerId}
      onChange={(event) => binding.chooseLearner(event.target.value)}
    >
      <option value="">请选择练习者</option>
      {listed.map(({ id, name, username }) => (
        <option key={id} value={id}>
          {name || username || id} @{username || id.slice(0, 8)}
        </option>
      ))}
    </SelectField>
  );
}
