import { testScreens } from "./support/testScreens";

testScreens("cantonese", ["desktop", "phone"]);
