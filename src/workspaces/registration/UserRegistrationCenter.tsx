import { UserRoundPlus } from "lucide-react";
import { useState } from "react";
import { Badge } from "@/core/ui";
import { RegistrationSignupForm } from "./RegistrationSignupForm";
import { resolveReturnTarget, resolveSourceApp } from "./returnTarget";

/** Signs up new learners on a page of its own, to which other pages and applications link. */
export default function UserRegistrationCenter() {
  const [returnTarget] = useState(() => {
    const query = new URLSearchParams(window.location.search);
    const source = resolveSourceApp(query.get("from"));
    return resolveReturnTarget(source, query.get("returnUrl"), window.location.origin);
  });
  return (
    // The phone shell knows the page by this attribute.
    <main
      lang="zh-CN"
      data-registration-center-display-mode="page"
      className="mx-auto grid max-w-3xl gap-6 px-4 py-6 md:px-8 md:py-10"
    >
      <header>
        <Badge paper="teal" icon={UserRoundPlus}>
          注册信息
        </Badge>
        <h1 className="mt-2 text-prompt md:text-title">填写练习账号信息</h1>
      </header>
      <RegistrationSignupForm returnTarget={returnTarget} />
    </main>
  );
}
