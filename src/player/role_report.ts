import { facts } from "#core/data/facts";
import { UploadRoleType } from "#core/settings/sdk_const";
import { Tools } from "#core/data/tools";
import { SDK } from "#sdk/sdk";
import type { PlayerBasicInfo } from "./schema";

/** Tells the platform's SDK that the player's role entered, was created or rose. */
export function reportRole(type: UploadRoleType, { uid, name, grade, force }: PlayerBasicInfo): void {
  if (!SDK.sdkImpl) return;
  const host = `${facts.enteredHost()}`;
  SDK.uploadGameRoleInfo(type, {
    serverID: host,
    serverName: host,
    gameRoleName: name,
    gameRoleId: `${uid}`,
    gameRoleLevel: type === UploadRoleType.CreateRole ? "1" : `${grade}`,
    vipLevel: "0",
    gameRolePower: Tools.getInt64(force),
  });
}
