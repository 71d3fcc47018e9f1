/*
 * Shows the learner's background in three parts: an upload panel, a form and the list of saved
 * records. The form's values live in the center under "background" rather than in the component,
 * and submitting calls `saveMedicalBackground`. Each record can be deleted and is shown in brief,
 * with a fallback to all its filled fields when nothing brief is there.
 */
import type { FormEvent } from "react";
import { type MedicalRecord, type UiStringKey, useLanguage } from "@/core";
import { Button, Card, Field, Notice, TextField } from "@/core/ui";
import { BACKGROUND_FIELDS, type BackgroundField } from "./backgroundFields";
import { bindForm } from "./formParts";
import type { PersonalCenter } from "./personalCenter";
import { RecordCard, RecordList } from "./RecordCard";
import { UploadPanel } from "./UploadPanel";

type CenterProps = { center: PersonalCenter };

/** What a guide should know about the learner: read out of documents, checked and saved by hand. */
export function BackgroundTab({ center }: CenterProps) {
  const { strings } = useLanguage();
  return (
    <>
      <UploadPanel center={center} target="BACKGROUND" />
      <BackgroundForm center={center} />
      <RecordList
        center={center}
        title={strings.historyMedicalArchives}
        records={center.getState().medicalRecords}
        emptyText={strings.noMedicalArchives}
      >
        {(record) => (
          <RecordCard
            key={record.id}
            date={record.createdAt}
            question={strings.confirmDeleteMedical}
            onDelete={() => center.deleteRecord("medicalRecords", record.id)}
          >
            <BackgroundTexts record={record} />
          </RecordCard>
        )}
      </RecordList>
    </>
  );
}

/**
 * Builds its inputs from BACKGROUND_FIELDS, so a field added there appears here without a change
 * to this form.
 */
function BackgroundForm({ center }: CenterProps) {
  const { strings } = useLanguage();
  const bind = bindForm(center, "background");
  const { isBusy, careNotice } = center.getState();
  const save = (event: FormEvent) => {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault();
    void center.saveMedicalBackground();
  };
  return (
    <Card>
      <form noValidate onSubmit={save} className="grid gap-5 md:grid-cols-2">
        {BACKGROUND_FIELDS.map(({ field, label, placeholder, isWide }) => {
          // A field with a placeholder of its own gets the TextField; the others get a Field whose
          // placeholder is the common prefix followed by the label.
          const Box = placeholder ? TextField : Field;
          return (
            <Box
              key={field}
              label={strings[label]}
              placeholder={
                placeholder ? strings[placeholder] : strings.inputPlaceholderPrefix + strings[label]
              }
              className={isWide ? "md:col-span-full" : undefined}
              {...bind(field)}
            />
          );
        })}
        {careNotice && (
          <Notice meaning="info" className="md:col-span-full">
            {careNotice}
          </Notice>
        )}
        <Button type="submit" busy={isBusy} className="md:col-span-full">
          {strings.saveMedicalInfo}
        </Button>
      </form>
    </Card>
  );
}

/** The few texts that tell records apart; the others are kept, too, and stand in where there is none of these. */
const SHORT_TEXTS: readonly (readonly [BackgroundField, UiStringKey])[] = [
  ["onsetDate", "onsetDate"],
  ["diagnosis", "languageDiagnosis"],
  ["education", "educationLevel"],
  ["paralysisSide", "paralysisSide"],
  ["brunnstrom", "brunnstromLabel"],
  ["adlScore", "adlLabel"],
];

/**
 * In the order of the form, with the same labels, for records that have none of the short texts.
 */
const ALL_TEXTS = BACKGROUND_FIELDS.map(({ field, label }) => [field, label] as const);

function BackgroundTexts({ record }: { record: MedicalRecord }) {
  const { strings } = useLanguage();
  // An empty text counts as not filled, so no label stands without a value.
  const isFilled = ([field]: readonly [BackgroundField, UiStringKey]) => Boolean(record[field]);
  const short = SHORT_TEXTS.filter(isFilled);
  // The diagnosis and the other information have paragraphs of their own. The fallback needs both
  // to be empty, so it can't show them twice.
  const hasNone = short.length === 0 && !record.clinicalDiagnosis && !record.otherInfo;
  // A record with only a dialect and a practice history has no short text, so both are listed. Add
  // an education and `short` has one entry: only that is listed, although the rest is still in the
  // record.
  const shown = hasNone ? ALL_TEXTS.filter(isFilled) : short;
  return (
    <>
      {record.clinicalDiagnosis && (
        <p className="wrap-anywhere whitespace-pre-line">
          <b>{strings.clinicalDiagnosisLabel}：</b>
          {record.clinicalDiagnosis}
        </p>
      )}
      {shown.length > 0 && (
        <ul className="grid gap-x-6 gap-y-1 wrap-anywhere md:grid-cols-2">
          {shown.map(([field, label]) => (
            <li key={field}>
              <span className="text-muted">{strings[label]}：</span>
              {record[field]}
            </li>
          ))}
        </ul>
      )}
      {record.otherInfo && (
        <p className="wrap-anywhere whitespace-pre-line">
          <span className="text-muted">{strings.otherInfoLabel}</span>
          {record.otherInfo}
        </p>
      )}
    </>
  );
}
