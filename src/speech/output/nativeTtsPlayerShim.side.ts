/*
 * Installs the phone's speech player at load, for its effect alone.
 */
import { getTrustedOrigins } from "./nativeShell";
import { installAphasiaNativeTtsPlayer } from "./nativeTtsPlayerShim";

installAphasiaNativeTtsPlayer(getTrustedOrigins());
