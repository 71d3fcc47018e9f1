export { type PhoneOrigins, readPhoneOrigins } from "./origins";
export { type AppPlugin, type AppUpdaterPlugin, type HttpPlugin, subscribeToPhone } from "./plugins";
export {
  getNativePlatform,
  getNativePlugin,
  getNativeShell,
  isAndroidApp,
  type NativeShell,
} from "./shell";
