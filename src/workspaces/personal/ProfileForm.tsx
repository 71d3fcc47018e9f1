/*
 * Lets the user edit the profile and its picture. The fields are bound to the center's "profile"
 * form, and saving calls center.saveProfile, which takes no arguments. A picture comes from the
 * camera or from a file, and both ways end in center.changeAvatar. Cancelling only clears
 * isEditingProfile, which brings the view back.
 */
import { Camera, Upload } from "lucide-react";
import { type ChangeEvent, type FormEvent, useRef, useState } from "react";
import { DIALECT_IDS, getAvatarUrl, getUserDialectLabel, useLanguage } from "@/core";
import { Button, ChoiceField, Field, SelectField } from "@/core/ui";
import { CameraDialog } from "./CameraDialog";
import { centerText } from "./centerTexts";
import { bindForm, FormButtons, GenderField } from "./formParts";
import type { PersonalCenter } from "./personalCenter";
import { shrinkPicture } from "./photo";

type CenterProps = { center: PersonalCenter };

export function ProfileForm({ center }: CenterProps) {
  const { strings } = useLanguage();
  // Taken from the form and not from the saved user, so the dialect field appears or disappears as
  // soon as the other language is chosen. It is drawn for "mandarin" only, where the empty value
  // is offered under the label of Mandarin itself.
  const { trainingLanguage } = center.getState().forms.profile;
  const field = bindForm(center, "profile");
  // The browser's own sending is stopped, as it would reload the page. With noValidate the number
  // fields aren't checked by the browser either, so whatever they hold goes on to saveProfile.
  const save = (event: FormEvent) => {
    event.preventDefault();
    void center.saveProfile();
  };
  return (
    <form noValidate onSubmit={save} className="grid gap-5 md:grid-cols-2">
      <AvatarField center={center} />
      <Field
        label={strings.nameLabel}
        placeholder={strings.nameLabel}
        autoComplete="name"
        {...field("name")}
      />
      <Field
        label={strings.ageLabel}
        placeholder={strings.ageLabel}
        type="number"
        inputMode="numeric"
        {...field("age")}
      />
      <GenderField center={center} form="profile" />
      <Field
        label={strings.educationYearsLabel}
        placeholder={strings.educationPlaceholder}
        type="number"
        inputMode="numeric"
        {...field("educationYears")}
      />
      <ChoiceField
        label={strings.trainingSystem}
        value={trainingLanguage}
        options={[
          { value: "mandarin", label: strings.dialectMandarin },
          { value: "cantonese", label: strings.dialectCantonese },
        ]}
        onChange={(next) => center.setForm("profile", { trainingLanguage: next })}
      />
      {trainingLanguage === "mandarin" && (
        <SelectField label={strings.dialectLabel} {...field("dialect")}>
          <option value="">{strings.dialectMandarin}</option>
          {DIALECT_IDS.map((dialect) => (
            <option key={dialect} value={dialect}>
              {getUserDialectLabel({ dialect })}
            </option>
          ))}
        </SelectField>
      )}
      <Field
        label={strings.idNumberLabel}
        placeholder={strings.idNumberPlaceholder}
        autoComplete="off"
        autoCapitalize="none"
        className="md:col-span-full"
        {...field("idNumber")}
      />
      <FormButtons
        center={center}
        submitLabel={strings.saveChanges}
        onCancel={() => center.set({ isEditingProfile: false })}
      />
    </form>
  );
}

/**
 * The picture shown is that of the "profile" form, not of the signed-in user. CameraDialog is
 * mounted only while it is open, and its failure is passed to center.refuse as a text for the
 * reader.
 */
function AvatarField({ center }: CenterProps) {
  const { strings } = useLanguage();
  // One flag marks both picture buttons as busy, whatever the center is busy with.
  const { forms, isBusy } = center.getState();
  const [isCameraOpen, setCameraOpen] = useState(false);
  // The file input is hidden because the visible button stands in for it: a click on the button is
  // passed on through this ref and opens the browser's file dialog.
  const picker = useRef<HTMLInputElement>(null);

  const pick = (event: ChangeEvent<HTMLInputElement>) => {
    const input = event.target;
    // `files` can be null, hence the empty list. If it holds no file, `picture` is undefined and
    // nothing is sent; if it holds several, only the first counts.
    const [picture] = input.files ?? [];
    // The file is shrunk before changeAvatar gets it. Shrinking ends later, but the File is
    // already in hand, so emptying the input right afterwards doesn't take it away.
    if (picture) void shrinkPicture(picture).then(center.changeAvatar);
    // Otherwise the same picture couldn't be picked again.
    input.value = "";
  };
  return (
    <div className="flex flex-wrap items-center gap-4 md:col-span-full">
      <img src={getAvatarUrl(forms.profile)} alt="" className="size-24 rounded-full bg-sunk object-cover" />
      <div className="grid grow basis-40 gap-3 md:flex">
        <Button look="quiet" size="compact" icon={Camera} busy={isBusy} onClick={() => setCameraOpen(true)}>
          {strings.takePhoto}
        </Button>
        <Button
          look="quiet"
          size="compact"
          icon={Upload}
          busy={isBusy}
          onClick={() => picker.current?.click()}
        >
          {strings.uploadFile}
        </Button>
        <input ref={picker} type="file" accept="image/*" hidden onChange={pick} />
      </div>
      {isCameraOpen && (
        <CameraDialog
          onPhoto={center.changeAvatar}
          onClose={() => setCameraOpen(false)}
          onFailure={() => center.refuse(centerText("cameraFailed"))}
        />
      )}
    </div>
  );
}
