/** The text to show when this age can't sign up, else null. */
export function validateRegistrationAge(age: string | number): string | null {
  const years = typeof age === "string" && !age.trim() ? Number.NaN : Number(age);
  if (!Number.isInteger(years) || years < 1 || years > 120) return "请输入1至120之间的有效年龄";
  if (years < 14) return "不满14周岁的用户不能自行注册，请由监护人联系平台客服协助处理";
  return null;
}
