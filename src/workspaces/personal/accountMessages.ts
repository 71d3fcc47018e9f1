import { getLanguagePreference } from "@/core";

/** What the accounts' rules and the backend say, which know one script only. */
const IN_CANTONESE: Readonly<Record<string, string>> = {
  请输入用户名和账号安全码: "請輸入用戶名同賬號安全碼",
  请输入密码: "請輸入密碼",
  密码至少需要6位字符: "密碼最少要有6個字元",
  当前密码错误: "現時嘅密碼唔啱",
  密码修改成功: "密碼已經改好",
  请输入1至120之间的有效年龄: "年齡請填1至120之間嘅數字",
  "不满14周岁的用户不能自行注册，请由监护人联系平台客服协助处理":
    "未滿14歲唔可以自己註冊，請由監護人聯絡客服幫手",
  "请设置8-20位字母或数字组成的账号安全码": "賬號安全碼要係8至20個英文字母或者數字",
  账号安全码不能与用户名相同: "賬號安全碼唔可以同用戶名一樣",
  账号安全码不能与密码相同: "賬號安全碼唔可以同密碼一樣",
  "该用户名已注册，请直接登录或更换用户名": "呢個用戶名已經註冊咗，請直接登入，或者換個用戶名",
  "注册服务连接失败，请检查网络后重试": "而家註冊唔到，請檢查網絡之後再試",
  未找到该用户名: "搵唔到呢個用戶名",
  账号安全码不匹配: "賬號安全碼唔啱",
  "尝试次数过多，请一小时后再试，或联系管理员": "試得太多次，請一個鐘頭之後再試，或者聯絡管理員",
  "密码重置请求已提交，请联系管理员处理": "重設密碼嘅申請已經交咗，請聯絡管理員處理",
  "已有待处理的密码重置请求，请等待管理员处理": "已經有一個申請等緊處理，請等管理員回覆",
};

/** A message in the words of whoever reads it. */
export const inReadersWords = (message: string): string =>
  (getLanguagePreference().uiLanguage === "zh-HK" && IN_CANTONESE[message]) || message;
