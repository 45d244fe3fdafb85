import { UploadRoleType } from "#core/settings/sdk_const";
import { Tools } from "#core/data/tools";
import { LoginHandler } from "#login/flow/login_handler";
import { SDK } from "#sdk/sdk";
import type { PlayerBasicInfo } from "./schema";

/** Tells the platform's SDK that the player's role entered, was created or rose. */
export function reportRole(type: UploadRoleType, { uid, name, grade, force }: PlayerBasicInfo): void {
  // Also keeps the login controller from being made before its time.
  if (!SDK.sdkImpl) return;
  const { hostId } = LoginHandler.ins;
  SDK.uploadGameRoleInfo(type, {
    serverID: `${hostId}`,
    serverName: `${hostId}`,
    gameRoleName: name,
    gameRoleId: `${uid}`,
    gameRoleLevel: type === UploadRoleType.CreateRole ? "1" : `${grade}`,
    vipLevel: "0",
    gameRolePower: Tools.getInt64(force),
  });
}
