/*
 * Shows a link in the words of a consent and, when pressed, the notice it stands for in a dialog.
 * The key picks title, paragraphs and bullets from REGISTRATION_NOTICES. Whether the dialog is
 * open is state of this one link, so two links on a page don't affect each other, and the dialog
 * is mounted only while open.
 */
import { useState } from "react";
import { CONSENT_LINK_LOOK, ConsentLinkWords } from "@/core/legal";
import { Button, Dialog } from "@/core/ui";
import { REGISTRATION_NOTICES, type RegistrationNotice } from "./notices";

type NoticeLinkProps = { notice: keyof typeof REGISTRATION_NOTICES; sign: string };

/** Opens a notice over the form, so that nothing typed there is lost. */
export function NoticeLink({ notice, sign }: NoticeLinkProps) {
  const [isOpen, setOpen] = useState(false);
  // Paragraphs and bullets serve as their own React keys below, so no text may occur twice within
  // the same list of a notice.
  const { title, paragraphs, bullets }: RegistrationNotice = REGISTRATION_NOTICES[notice];
  const close = () => setOpen(false);
  return (
    <>
      <button
        type="button"
        className={CONSENT_LINK_LOOK}
        onClick={(event) => {
          // The press would tick the box as well, in whose label this stands.
          event.preventDefault();
          setOpen(true);
        }}
      >
        <ConsentLinkWords title={title} sign={sign} />
      </button>
      {isOpen && (
        <Dialog
          wide
          lang="zh-CN"
          className="max-h-[86dvh]!"
          onClose={close}
          closeButton={false}
          title={
            <>
              <span className="block text-note font-normal text-muted">注册须知</span>
              {title}
            </>
          }
          footer={
            <Button look="quiet" onClick={close}>
              关闭
            </Button>
          }
        >
          <div className="grid gap-4">
            {paragraphs.map((paragraph) => (
              <p key={paragraph}>{paragraph}</p>
            ))}
            <ul className="grid list-disc gap-2 pl-6">
              {bullets.map((bullet) => (
                <li key={bullet}>{bullet}</li>
              ))}
            </ul>
          </div>
        </Dialog>
      )}
    </>
  );
}
