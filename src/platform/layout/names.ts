/** Under these names the page, its style sheet and the phone shell know the layer. */
export const VERSION = "1.3.0";
export const STYLE_ID = "aphasia-native-mobile-ui-style";
export const APP_BAR_ID = "aphasia-native-app-bar";
export const DRAWER_BACKDROP_ID = "aphasia-native-drawer-backdrop";
export const DRAWER_OPEN_CLASS = "aphasia-native-drawer-open";
export const SIDEBAR_REQUEST_EVENT = "aphasia-native-sidebar-request";

/** The widest viewport with the phone layout, in pixels. */
export const MAX_PHONE_WIDTH = 767;
/** The same width as the application's own styles see it: more pixels for those who read in larger letters. */
export const PHONE_MEDIA = "not all and (min-width: 48rem)";
