import { KeyRound, LogOut } from "lucide-react";
import { useEffect, useState, useSyncExternalStore } from "react";
import { HISTORY_CHANGED_EVENT, useLanguage } from "@/core";
import { Banner, Button } from "@/core/ui";
import { GuestCard } from "./GuestCard";
import { PasswordPanel } from "./PasswordPanel";
import { ProfileCard } from "./ProfileCard";
import { createPersonalCenter, type PersonalCenter } from "./personalCenter";
import { RecentRecords } from "./RecentRecords";
import { useFocusWhenNew } from "./useFocusWhenNew";

/** The personal center: the way in for guests, profile and records for everybody else. */
export default function PersonalInfo() {
  const [center] = useState(createPersonalCenter);
  const { user, mode, error, success, warning } = useSyncExternalStore(center.subscribe, center.getState);
  const page = useFocusWhenNew<HTMLDivElement>(user?.id ?? mode);

  useEffect(() => {
    void center.open();
    window.addEventListener("auth-state-changed", center.followSignOut);
    window.addEventListener(HISTORY_CHANGED_EVENT, center.loadPersonalHistory);
    return () => {
      window.removeEventListener("auth-state-changed", center.followSignOut);
      window.removeEventListener(HISTORY_CHANGED_EVENT, center.loadPersonalHistory);
    };
  }, [center]);

  return (
    <div ref={page} tabIndex={-1} className="px-3.5 py-6 outline-none md:px-11 md:py-10 lg:pb-24">
      {error && (
        <Banner meaning="wrong" onClose={() => center.set({ error: "" })}>
          {error}
        </Banner>
      )}
      {success && <Banner meaning="correct">{success}</Banner>}
      {warning && (
        <Banner meaning="almost" onClose={() => center.set({ warning: "" })}>
          {warning}
        </Banner>
      )}
      {user ? <OwnPage center={center} /> : <GuestCard center={center} />}
    </div>
  );
}

function OwnPage({ center }: { center: PersonalCenter }) {
  const { strings } = useLanguage();
  const { user, isPasswordPanelOpen, isBusy } = center.getState();
  const hasRecords = user?.role !== "therapist" && user?.role !== "admin";
  return (
    <div className="mx-auto grid max-w-4xl gap-6">
      <h1 className="text-prompt md:text-title">{strings.personalProfile}</h1>
      <ProfileCard center={center} />
      {hasRecords && <RecentRecords center={center} />}
      {isPasswordPanelOpen && <PasswordPanel center={center} />}
      <div className="grid gap-3 md:grid-cols-2">
        <Button
          look="quiet"
          icon={KeyRound}
          aria-expanded={isPasswordPanelOpen}
          onClick={center.togglePasswordPanel}
        >
          {strings.changePassword}
        </Button>
        <Button look="quiet" icon={LogOut} busy={isBusy} onClick={center.signOutPersonalCenter}>
          {strings.logout}
        </Button>
      </div>
    </div>
  );
}
