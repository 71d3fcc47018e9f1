import { testScreens } from "./support/testScreens";

testScreens("cantonese", ["phone", "desktop"]);
