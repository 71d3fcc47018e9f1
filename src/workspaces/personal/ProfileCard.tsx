/*
 * Shows the user's profile, either as a view with short facts or as a form for editing. Which one
 * is decided by isEditingProfile in the center's state: the pencil sets it, and the form's cancel
 * button clears it. The view also tells whether a security code is set, as far as that is known.
 */
import { Pencil, ShieldCheck } from "lucide-react";
import { getAvatarUrl, getUserDialectLabel, type UserProfile, useLanguage } from "@/core";
import { Badge, Card, IconButton } from "@/core/ui";
import { centerText } from "./centerTexts";
import { getRoleLabel } from "./guestForms";
import { ProfileForm } from "./ProfileForm";
import type { PersonalCenter } from "./personalCenter";
import { useFocusWhenNew } from "./useFocusWhenNew";

export function ProfileCard({ center }: { center: PersonalCenter }) {
  const { user, isEditingProfile, medicalRecords, areRecordsUnread } = center.getState();
  // The hook has to stand before the early return below, since React needs the same hooks in the
  // same order at each render. It watches isEditingProfile, which changes when view and form
  // replace each other.
  const card = useFocusWhenNew<HTMLElement>(isEditingProfile);
  // Without a user there is nothing to show. Further down, medicalRecords being null means that no
  // answer has come yet, so isRead needs a list, even an empty one, and no failed reading.
  if (!user) return null;
  return (
    // Scrolled to its beginning, it leaves room for the message that says what became of it.
    <Card ref={card} tabIndex={-1} className="scroll-mt-[5.75rem] outline-none">
      {isEditingProfile ? (
        <ProfileForm center={center} />
      ) : (
        <ProfileView
          user={user}
          isRead={medicalRecords !== null && !areRecordsUnread}
          onEdit={() => center.set({ isEditingProfile: true })}
        />
      )}
    </Card>
  );
}

/** Short facts about the user; what isn't known is left out. */
function useProfileFacts(user: UserProfile): string[] {
  const { strings, trainingLanguage } = useLanguage();
  // An account without a role counts as a learner. A relative, with the role "family", does not,
  // and so gets no dialect among the facts.
  const isLearner = !user.role || user.role === "patient";
  // Each entry is a text or something falsy, and the final filter drops the falsy ones. With no
  // gender and an age of 67, the inner list gives just the age, without the dot; with neither,
  // join gives "" and the entry disappears. Zero years of education are left out too.
  return [
    getRoleLabel(user.role),
    [user.gender && strings[user.gender], user.age > 0 && `${user.age} ${strings.yearsSuffix}`]
      .filter(Boolean)
      .join(" • "),
    user.educationYears > 0 && `${strings.educationLevel}: ${user.educationYears} ${strings.yearSuffix}`,
    isLearner && getUserDialectLabel({ ...user, trainingLanguage }),
    // Learners are asked for it at sign-up, and ask their guide.
    user.role === "therapist" && user.employeeId && `${strings.therapistIdLabel}: ${user.employeeId}`,
  ].filter((fact): fact is string => Boolean(fact));
}

/** `isRead`: the backend has answered. What a device keeps of its user holds no code, which doesn't mean there is none. */
function ProfileView({ user, isRead, onEdit }: { user: UserProfile; isRead: boolean; onEdit: () => void }) {
  // The line about the code appears if a code is known or the backend has answered. No code and
  // isRead true gives "not entered"; no code and isRead false gives no line at all, rather than a
  // false statement. The code itself isn't printed, only that it is set.
  const { strings } = useLanguage();
  const facts = useProfileFacts(user);
  return (
    <div className="grid grid-cols-[auto_1fr_auto] items-start gap-4 md:gap-x-6">
      <img
        src={getAvatarUrl(user)}
        alt=""
        className="size-20 rounded-full bg-sunk object-cover md:row-span-2 md:size-32"
      />
      <div className="min-w-0 self-center">
        <h2 className="text-prompt leading-tight wrap-anywhere">{user.name}</h2>
        <p className="text-muted wrap-anywhere">@{user.username}</p>
      </div>
      <IconButton
        icon={Pencil}
        label={strings.editProfile}
        title={strings.editProfile}
        onClick={onEdit}
        filled
      />
      <div className="col-span-full grid gap-3 md:col-span-2 md:col-start-2">
        <p className="flex flex-wrap gap-2">
          {facts.map((fact) => (
            <Badge key={fact} plain>
              {fact}
            </Badge>
          ))}
        </p>
        {(user.idNumber || isRead) && (
          <p className="flex items-start gap-2">
            <ShieldCheck aria-hidden className="mt-1 size-6 shrink-0 text-brand" />
            <span>
              {strings.idNumberLabel}: {user.idNumber ? centerText("codeIsSet") : strings.notEntered}
            </span>
          </p>
        )}
      </div>
    </div>
  );
}
