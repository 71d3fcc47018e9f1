import { Link2 } from "lucide-react";
import { useSyncExternalStore } from "react";
import { Button, Notice, SearchBox, SelectField } from "@/core/ui";
import { APP_ID, type GuideBinding, guideKey, isLearner } from "./guideBinding";
import { Panel } from "./parts";
import type { AccessCenterData } from "./types";
import { matchesSearch } from "./userRows";

/** A longer list is no help: the search leads to everybody. */
const LEARNERS_AT_ONCE = 200;

type GuidesTabProps = { binding: GuideBinding; data: AccessCenterData };

export function GuidesTab({ binding, data }: GuidesTabProps) {
  const { form, chooseLearner, searchLearners, handleSaveGuideBinding } = binding;
  const { learnerId, search, isBusy, error, success } = useSyncExternalStore(form.subscribe, form.getState);
  const guide = binding.getGuide();
  const found = data.users.filter((user) => isLearner(user) && matchesSearch(user, search));
  const chosen = data.users.find(({ id }) => id === learnerId);
  const listed = found.slice(0, LEARNERS_AT_ONCE);
  // Whoever is chosen and found stands in the list, however long it is.
  if (chosen && !listed.includes(chosen)) listed.unshift(chosen);

  return (
    <Panel icon={Link2} title="应用级指导者绑定" note="为练习者设置本应用的主要指导者，新的绑定会替换原来的">
      <div className="grid items-end gap-5 lg:grid-cols-2">
        <div className="grid gap-3">
          <SearchBox
            label="查找练习者（姓名、用户名或 ID）"
            value={search}
            onChange={(event) => searchLearners(event.target.value)}
          />
          <SelectField
            label="练习者"
            note={
              found.length > LEARNERS_AT_ONCE
                ? `找到 ${found.length} 位，列出最新的 ${LEARNERS_AT_ONCE} 位。请用上面的搜索缩小范围。`
                : `找到 ${found.length} 位`
            }
            value={learnerId}
            onChange={(event) => chooseLearner(event.target.value)}
          >
            <option value="">请选择练习者</option>
            {listed.map(({ id, name, username }) => (
              <option key={id} value={id}>
                {name || username || id} @{username || id.slice(0, 8)}
              </option>
            ))}
          </SelectField>
        </div>
        <div className="rounded-control bg-paper p-4">
          <SelectField
            label="Aphasia 指导者"
            disabled={!learnerId}
            value={guide}
            onChange={(event) => form.set({ chosenGuide: event.target.value, error: "", success: "" })}
          >
            <option value="">请选择指导者</option>
            {data.therapists.map((option) => (
              <option key={option.id} value={guideKey(option)}>
                {option.name || option.username || option.id} @{option.username || "therapist"}
                {!option.isActive && "（已停用）"}
              </option>
            ))}
          </SelectField>
        </div>
      </div>
      <Button
        size="guide"
        icon={Link2}
        busy={isBusy}
        disabled={!learnerId || !guide}
        onClick={() => handleSaveGuideBinding(APP_ID)}
        className="justify-self-start max-md:w-full"
      >
        保存 Aphasia 绑定
      </Button>
      {error && <Notice meaning="wrong">{error}</Notice>}
      {success && <Notice meaning="correct">{success}</Notice>}
    </Panel>
  );
}
