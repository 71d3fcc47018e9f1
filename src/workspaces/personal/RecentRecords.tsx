/*
 * Lists the user's latest trainings and offers to clear them after a confirmation. The list comes
 * from the center's state, and both clearing and reading again are left to the center.
 */
import { ClipboardList, Trash2 } from "lucide-react";
import { useState } from "react";
import { useLanguage } from "@/core";
import { Button, StateCard } from "@/core/ui";
import { ConfirmDialog } from "./ConfirmDialog";
import { centerText } from "./centerTexts";
import { PersonalHistoryCard } from "./PersonalHistoryCard";
import type { PersonalCenter } from "./personalCenter";
import { UnreadRecords } from "./RecordCard";

export function RecentRecords({ center }: { center: PersonalCenter }) {
  const { strings } = useLanguage();
  // Null means not loaded yet and shows the loading card. An empty list shows either the offline
  // card or the reason why there is nothing, depending on isHistoryUnread. With at least one
  // record that flag changes nothing here.
  const { history, isHistoryUnread, user } = center.getState();
  // Clearing needs a yes in the dialog, and the button that asks exists only with at least one
  // record. In the list, a record without an id gets a key from module, date and position, so two
  // of the same module and date still differ.
  const [isAsking, setAsking] = useState(false);
  return (
    <section aria-labelledby="recent-records" className="grid gap-3">
      <div className="flex flex-wrap items-center justify-between gap-2">
        <h2 id="recent-records" className="text-lead">
          {strings.recentTrainingRecords}
        </h2>
        {Boolean(history?.length) && (
          <Button look="quiet" size="compact" icon={Trash2} onClick={() => setAsking(true)}>
            {strings.clearRecords}
          </Button>
        )}
      </div>
      {!history && <StateCard state="loading" title={strings.loading} />}
      {history?.length === 0 &&
        (isHistoryUnread ? (
          <UnreadRecords onRetry={center.open} />
        ) : (
          <StateCard
            state="empty"
            icon={ClipboardList}
            title={user?.role === "family" ? centerText("practiceIsElsewhere") : strings.noRecordsPrompt}
          />
        ))}
      <ul className="grid gap-3 empty:hidden">
        {history?.map((record, index) => (
          <PersonalHistoryCard
            key={record.id || [record.module, record.date, index].join("-")}
            record={record}
          />
        ))}
      </ul>
      {isAsking && (
        <ConfirmDialog
          question={strings.confirmClearHistory}
          answer={strings.clearRecords}
          onConfirm={center.clearRecords}
          onClose={() => setAsking(false)}
        />
      )}
    </section>
  );
}
