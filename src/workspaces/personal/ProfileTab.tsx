/*
 * Puts the profile page together from its cards and adds the buttons for changing the password and
 * signing out. It keeps no state of its own: role, open panel and busy flag come from the center
 * at each render. The check of data synchronisation is drawn for administrators only.
 */
import { KeyRound, LogOut } from "lucide-react";
import { useLanguage } from "@/core";
import { Button } from "@/core/ui";
import { AppUpdateEntry } from "@/platform/gates";
import { DataSyncCheck } from "./diagnostics/DataSyncCheck";
import { PasswordPanel } from "./PasswordPanel";
import { PrivacyAndAccountSection } from "./PrivacyAndAccountSection";
import { ProfileCard } from "./ProfileCard";
import type { PersonalCenter } from "./personalCenter";
import { RecentRecords } from "./RecentRecords";

export function ProfileTab({ center }: { center: PersonalCenter }) {
  const { strings, uiLanguage } = useLanguage();
  const { user, isPasswordPanelOpen, isBusy } = center.getState();
  // Only "therapist" and "admin" are excluded, so a relative and a user without a role get the
  // section too. PersonalTabs uses the same condition for its tabs; the two must change together.
  const hasRecords = user?.role !== "therapist" && user?.role !== "admin";
  return (
    <>
      <ProfileCard center={center} />
      {hasRecords && <RecentRecords center={center} />}
      {isPasswordPanelOpen && <PasswordPanel center={center} />}
      <PrivacyAndAccountSection onFailure={center.refuse} />
      <AppUpdateEntry traditional={uiLanguage === "zh-HK"} />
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
      {user?.role === "admin" && <DataSyncCheck />}
    </>
  );
}
