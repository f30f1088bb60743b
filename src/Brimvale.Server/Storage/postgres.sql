-- Silos that start together take turns.
SELECT pg_advisory_xact_lock(hashtext('brimvale schema'));

-- Each change of a member raises its cluster's version, and is refused unless its author had seen the latest one.
CREATE TABLE IF NOT EXISTS cluster_version (cluster text PRIMARY KEY, version integer NOT NULL DEFAULT 0);

CREATE TABLE IF NOT EXISTS cluster_member (
    cluster text NOT NULL REFERENCES cluster_version ON DELETE CASCADE,
    address text NOT NULL,
    port integer NOT NULL,
    generation integer NOT NULL,
    silo_name text NOT NULL,
    host_name text NOT NULL,
    status integer NOT NULL,
    proxy_port integer NOT NULL,
    suspect_times text,
    start_time timestamptz NOT NULL,
    alive_time timestamptz NOT NULL,
    PRIMARY KEY (cluster, address, port, generation));

CREATE OR REPLACE VIEW cluster_roll AS
SELECT v.cluster, v.version, address, port, generation, silo_name AS SiloName, host_name AS HostName, status, proxy_port AS ProxyPort,
       suspect_times AS SuspectTimes, start_time AS StartTime, alive_time AS IAmAliveTime
FROM cluster_version v LEFT JOIN cluster_member m ON m.cluster = v.cluster;

-- By it the silos know each other: whoever can read it can be one of them.
CREATE TABLE IF NOT EXISTS cluster_certificate (cluster text PRIMARY KEY, pem text NOT NULL);

-- The payload is JSON in UTF-8: convert_from(payload, 'UTF8') shows it.
CREATE TABLE IF NOT EXISTS grain_state (
    service text NOT NULL,
    name text NOT NULL,
    key_high bigint NOT NULL,
    key_low bigint NOT NULL,
    key_text text NOT NULL,
    version integer NOT NULL,
    payload bytea,
    PRIMARY KEY (service, name, key_high, key_low, key_text));

CREATE TABLE IF NOT EXISTS OrleansQuery (QueryKey text PRIMARY KEY, QueryText text NOT NULL);

INSERT INTO OrleansQuery VALUES
('InsertMembershipVersionKey', $$
    WITH made AS (INSERT INTO cluster_version VALUES (@DeploymentId) ON CONFLICT DO NOTHING RETURNING 1)
    SELECT EXISTS (SELECT FROM made)$$),
('InsertMembershipKey', $$
    WITH seen AS (
        UPDATE cluster_version SET version = version + 1
        WHERE cluster = @DeploymentId AND version = @Version
          AND NOT EXISTS (SELECT FROM cluster_member WHERE (cluster, address, port, generation) = (@DeploymentId, @Address, @Port, @Generation))
        RETURNING cluster),
    made AS (
        INSERT INTO cluster_member
        SELECT cluster, @Address, @Port, @Generation, @SiloName, @HostName, @Status, @ProxyPort, NULL, @StartTime, @IAmAliveTime FROM seen
        RETURNING 1)
    SELECT EXISTS (SELECT FROM made)$$),
('UpdateMembershipKey', $$
    WITH seen AS (
        UPDATE cluster_version SET version = version + 1
        WHERE cluster = @DeploymentId AND version = @Version
          AND EXISTS (SELECT FROM cluster_member WHERE (cluster, address, port, generation) = (@DeploymentId, @Address, @Port, @Generation))
        RETURNING cluster),
    changed AS (
        UPDATE cluster_member m SET status = @Status, suspect_times = @SuspectTimes, alive_time = greatest(alive_time, @IAmAliveTime)
        FROM seen WHERE (m.cluster, address, port, generation) = (seen.cluster, @Address, @Port, @Generation)
        RETURNING 1)
    SELECT EXISTS (SELECT FROM changed)$$),
('UpdateIAmAlivetimeKey', $$
    UPDATE cluster_member SET alive_time = @IAmAliveTime
    WHERE (cluster, address, port, generation) = (@DeploymentId, @Address, @Port, @Generation)$$),
('MembershipReadAllKey', $$SELECT * FROM cluster_roll WHERE cluster = @DeploymentId$$),
-- The version comes back even when the member is unknown.
('MembershipReadRowKey', $$
    SELECT v.version, address, port, generation, SiloName, HostName, status, ProxyPort, SuspectTimes, StartTime, IAmAliveTime
    FROM cluster_version v LEFT JOIN cluster_roll r ON (r.cluster, address, port, generation) = (v.cluster, @Address, @Port, @Generation)
    WHERE v.cluster = @DeploymentId$$),
('GatewaysQueryKey', $$SELECT * FROM cluster_roll WHERE cluster = @DeploymentId AND status = @Status AND ProxyPort > 0$$),
('DeleteMembershipTableEntriesKey', $$DELETE FROM cluster_version WHERE cluster = @DeploymentId$$),
-- Status 6: dead.
('CleanupDefunctSiloEntriesKey', $$DELETE FROM cluster_member WHERE cluster = @DeploymentId AND status = 6 AND alive_time < @IAmAliveTime$$),
('ReadFromStorageKey', $$
    SELECT payload AS PayloadBinary, version FROM grain_state
    WHERE (service, name, key_high, key_low, key_text) = (@ServiceId, @GrainTypeString, @GrainIdN0, @GrainIdN1, coalesce(@GrainIdExtensionString, ''))$$),
-- Always one row; a null in it tells the silo that somebody else wrote first.
('WriteToStorageKey', $$
    WITH written AS (
        INSERT INTO grain_state AS stored
        VALUES (@ServiceId, @GrainTypeString, @GrainIdN0, @GrainIdN1, coalesce(@GrainIdExtensionString, ''), 1, @PayloadBinary)
        ON CONFLICT (service, name, key_high, key_low, key_text)
        DO UPDATE SET version = stored.version + 1, payload = excluded.payload WHERE stored.version = @GrainStateVersion
        RETURNING version)
    SELECT (SELECT version FROM written) AS NewGrainStateVersion$$),
('ClearStorageKey', $$
    UPDATE grain_state SET version = version + 1, payload = NULL
    WHERE (service, name, key_high, key_low, key_text) = (@ServiceId, @GrainTypeString, @GrainIdN0, @GrainIdN1, coalesce(@GrainIdExtensionString, ''))
      AND version = @GrainStateVersion
    RETURNING version$$)
ON CONFLICT (QueryKey) DO UPDATE SET QueryText = excluded.QueryText;
